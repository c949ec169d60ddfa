#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/Objects/MultiSlotMatchHandler.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A stove with a burner on each of its four cells. Each burner takes two hits, one per turn. When
/// all burn high, the popcorn on the stove goes off like a great bomb.
class QuadBlocker : public MultiPartBlocker, public IMultiSlotMatched {
  FIELDS(MultiPartBlocker, _burnerAnimators)

 public:
  using MultiPartBlocker::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _matchHandler = MultiSlotMatchHandler(OccupiedSlots);
    for (const Ref<Animator>& burner : _burnerAnimators)
      burner->SetEnabled(!VFXManager::IsSilent());
  }

  Task<> Matched(int row, int column, float visualDelay, bool, bool) override {
    if (IsDestroyed || !_matchHandler.Matched(row, column)) co_return;
    TurnUpBurner(row, column, visualDelay);
    PieceLife life(this);
    if (_matchHandler.GetTotalMatchCount() == AllHits) co_await Explode(visualDelay);
    if (life) co_await MultiPartBlocker::Matched(false, visualDelay, false);
  }

  void OnMatchingTurnEnd() override {
    MultiPartBlocker::OnMatchingTurnEnd();
    _matchHandler.OnMatchingTurnEnd();
  }

  bool CanMultiMatchPerTurn() const override { return true; }
  bool CanMatchAtSlot(int row, int column) const override {
    return _matchHandler.CanMatchAtSlot(row, column);
  }

 protected:
  /// The burners take no more hits.
  int LayersOf(const BoardPieceInfo& info) const override { return std::min(info.Layer, AllHits); }

 private:
  static constexpr int COL_COUNT = 2, COMPONENT_COUNT = 4;
  static constexpr int HitsPerCell = 2, AllHits = HitsPerCell * COMPONENT_COUNT;
  static constexpr int BlastRadius = 3;
  static constexpr float Fuse = 0.5f, BlastLock = 1;

  void TurnUpBurner(int row, int column, float delay) {
    bool isHigh = _matchHandler.GetMatchCount(row, column) == HitsPerCell;
    _matchHandler.EnableMatches(row, column, !isHigh);
    TriggerAfter(MatchTrigger, delay,
                 _burnerAnimators.at((Info.Row - row) * COL_COUNT + column - Info.Column));
    PlayStages({.on = isHigh ? "HighFlame" : "LowFlame", .delay = delay});
  }

  Task<> Explode(float visualDelay) {
    float delay = visualDelay + Fuse;
    PlayStages({.on = "Explosion", .delay = delay});
    VFXManager::Instance()->ShakeCameraEffect(delay);
    return BonusMatchUtils::MultiSlotBombMatch(GameBoard, OccupiedSlots, BlastRadius, delay,
                                               visualDelay + BlastLock);
  }

  std::vector<Ref<Animator>> _burnerAnimators;  // row by row from the top left
  MultiSlotMatchHandler _matchHandler;
};
REGISTER(QuadBlocker)
