/*
 * Builds a page of live board pieces and effects. OnStarted sets up a small level first, since the
 * pieces and effects need its managers, and then makes one exhibit for each kind. World objects
 * hang from stands, and LateTick copies the place and scale of the page's stages to them every
 * frame. Tick repeats the score and feedback effects on a beat.
 */
#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Stage/FloatingScore.h"
#include "Scripts/Effects/Stage/GameBoardAnimator.h"
#include "Scripts/Effects/Stage/TutorialSheenLight.h"
#include "Scripts/Gallery/PieceStates.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

namespace {

/// The cells that a piece covers, around the middle of its own.
Rect CellsOf(const BoardPieceInfo& piece) {
  using namespace BoardPieceUtilities;
  // The offset from the piece's own cell to its farthest one, with y pointing up. For two by two
  // it is (1, -1), which gives a corner at (-0.5, -1.5) and a size of 2 by 2; zero gives a single
  // cell.
  Vector2 last;
  if (IsTwoByTwoBlocker(piece.Type)) last = {1, -1};
  // In a longer line the layer counts the cells after the first: layer 3 along a row is 4 cells
  // wide.
  if (IsMultiSlotLineBlocker(piece)) {
    last = Vector2(OffsetCol(piece.PieceDirection), OffsetRow(piece.PieceDirection)) *
           (IsTwoSlotLineBlocker(piece) ? 1 : piece.Layer);
  }
  return {std::min(last.x, 0.f) - 0.5f, std::min(last.y, 0.f) - 0.5f, std::abs(last.x) + 1,
          std::abs(last.y) + 1};
}

}  // namespace

/// Shows every kind of piece in its states, from the table of kinds. These are real pieces of a
/// small level, placed in the world, that follow the plates of the page.
class PiecesShow : public Component {
  FIELDS(Component, _exhibits, _boardStage, _scoreStage, _feedbackStage, _giftStage)
  METHODS(HitGift)

 public:
  void HitGift() {
    constexpr int layers = 3;
    // Passes 3, 2, 1 and then 3 again. Only the effect is played; the gift itself takes no hit.
    VFXManager::Instance()->InitTreasureChestLayerEffect(_gift->Object()->Position(),
                                                         _gift->Object()->GetBelow<ClipAnimation>(),
                                                         layers - _giftHits++ % layers, 0);
  }

 protected:
  void OnStarted() override {
    StartLevel();
    AddEffects();
    for (const PlacedKind& kind : PieceTokens::Kinds()) AddKind(kind);
    // Set after all pieces are made, because the delays of their pasts begin as each is made.
    _quietUntil = Clock::Now() + PieceState::LongestPast;
  }

  void Tick() override {
    constexpr double beat = 1.4;
    if (Clock::Now() < _nextBeat) return;
    // Counted from now, not from the missed beat, so a long pause is not followed by a burst of
    // effects.
    _nextBeat = Clock::Now() + beat;
    ShowScore();
    ShowFeedback();
  }

  void LateTick() override {
    // Silences the hits on a hundred pieces.
    if (Clock::Now() < _quietUntil) AudioManager::Instance()->StopAllSounds();
    for (const Stand& stand : _stands) {
      stand.object->SetPosition(stand.stage->Position());
      stand.object->SetLocalScale(stand.stage->Scale() * stand.cellSize);
    }
  }

  // Moves the pieces away instead of hiding them, because a level that is shown again is set up
  // again.
  void OnDeactivated() override {
    // LateTick puts the stands back once the page is active again.
    constexpr float outOfSight = 1000;
    for (const Stand& stand : _stands) {
      if (stand.object) stand.object->SetPosition({outOfSight, 0, 0});
    }
  }

  // The flag is static and would outlast the page.
  void OnDestroyed() override { LevelEditorManager::IsEditMode = false; }

 private:
  /// Keeps objects of the world over the middle of a stage, scaled to its cells.
  struct Stand {
    // The object belongs to the world and the stage to the page, so the one is not a child of the
    // other.
    Ref<SceneObject> object, stage;
    // How many units of the stage one cell takes. Below a stand, one cell is one unit.
    float cellSize;
  };
  // CellSize is in units of the page, the other two are in cells.
  static constexpr float CellSize = 128, CellsAcross = 6.7f, Gap = 0.1f;

  void StartLevel() {
    Templates::Make("HeadlessRoot");
    LevelSketch level({"=> . ./2 R", "# ./1 . R"});
    level.Objective("RED_PIECE", 2);
    // Made current before the board is created, so that the board can find it.
    LevelManager::Instance().SetCurrentLevel(std::make_shared<LevelProfile>(level.Profile()));
    _manager = Templates::Make<BoardManager>("GalleryBoard");
    _manager->Object()->SetParent(AddStand(_boardStage, 84));
    _manager->Object()->GetBelow<TutorialSheenLight>()->Sheen();
  }

  void AddEffects() {
    _score = Templates::Make<FloatingScore>("FloatingScore", AddStand(_scoreStage));
    // Made once and kept, because every AddStand lengthens the list that LateTick goes through.
    _feedbackStand = AddStand(_feedbackStage);
    _gift = _manager->CreatePiece(PieceTokens::Read("gift(oo)"), true);
    _gift->Object()->SetParent(AddStand(_giftStage), false);
  }

  void ShowScore() {
    // Levels 1, 2 and 3 take turns, with scores of 100, 400 and 900.
    int level = _scores++ % 3 + 1;
    _score->Init(std::to_string(100 * level * level), level, 0);
  }

  void ShowFeedback() {
    auto feedback =
        BoardPoolingManager::Instance()->GetObjectFromPool<GameBoardAnimator>("BoardFeedback");
    feedback->Object()->SetParent(_feedbackStand, false);
    feedback->Init(GameFeedbackTextOptions::MatchFeedback_Collectible, ContentSprite("ginger"), {},
                   true);
  }

  Ref<SceneObject> AddStand(const Ref<SceneObject>& stage, float cellSize = CellSize) {
    return _stands.emplace_back(SceneObject::Make("Stand"), stage, cellSize).object;
  }

  void AddKind(const PlacedKind& kind) {
    constexpr Vector2 plate{140, 220};
    Ref<SceneObject> pieces = SceneObject::Make("Pieces");
    Vector2 size = LineUp(PieceState::AllOf(kind), pieces);
    // Shrinks only what is too wide: 8 cells across give 128 * 6.7 / 8 = 107.2 a cell. With no
    // pieces the width is 0, the quotient is infinite and the size stays 128.
    float cellSize = CellSize * std::min(CellsAcross / size.x, 1.f);

    Ref<SceneObject> exhibit = Templates::Make("PieceExhibit", _exhibits);
    exhibit->GetBelow<Text>()->SetText(kind.token.empty() ? "?" : kind.token);
    // Four cells in one row at full size ask for 652 by 348, plate included.
    exhibit->Get<LayoutElement>()->SetPreferred(size * cellSize + plate);
    pieces->SetParent(AddStand(exhibit->Find("Stage"), cellSize));
    // LineUp goes right and down from the origin, so half the size brings the middle onto the
    // stage.
    pieces->SetLocalPosition({-size.x / 2, size.y / 2, 0});
  }

  /// Lines the pieces up like words, from the upper left corner. Returns their size in cells.
  Vector2 LineUp(const std::vector<PieceState>& states, const Ref<SceneObject>& parent) {
    // Both count y downwards in cells; the sign is turned when the anchor is made.
    Vector2 size, corner;
    for (const PieceState& state : states) {
      Ref<BoardBaseObject> piece = state.MakePiece();
      if (!piece) continue;
      Rect cells = CellsOf(state.record);
      // Starts a new row below everything so far. The first piece of a row never wraps, or one
      // that is too wide would leave an empty row above it.
      if (corner.x > 0 && corner.x + cells.width > CellsAcross) corner = {0, size.y + Gap};
      // Finds the middle of the piece's own cell from the corner of its area. Two by two at corner
      // (0, 0) gives (0.5, -0.5).
      Vector3 anchor(corner.x - cells.x, -corner.y - cells.y - cells.height, 0);
      BoardManager::LayoutElement(
          piece->Object(), BoardManager::GetOffsetPiecePosition(state.record, anchor), parent);
      // Taken before the gap is added, so no gap counts at the right edge.
      size = {std::max(size.x, corner.x + cells.width), std::max(size.y, corner.y + cells.height)};
      corner.x += cells.width + Gap;
    }
    return size;
  }

  Ref<SceneObject> _exhibits, _boardStage, _scoreStage, _feedbackStage, _giftStage;

  Ref<BoardManager> _manager;
  std::vector<Stand> _stands;
  Ref<FloatingScore> _score;
  Ref<SceneObject> _feedbackStand;
  Ref<BoardBaseObject> _gift;
  double _nextBeat = 0, _quietUntil = 0;
  int _scores = 0, _giftHits = 0;
};
REGISTER(PiecesShow)
