#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/ColorChange.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"
#include "Scripts/Content/ContentSprite.h"

/// The gelato. Groups of other colours do not hit it, and its colour changes after every turn.
class ColorChangingImmovable : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _colorChange, _colorSprites)

 public:
  using MultiPartBlocker::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    _colorChange->Show(Picture());
  }

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    _colorChange->Finish();
    return MultiPartBlocker::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
  }

  Task<> Matched(BoardPieceColor color, float visualDelay) override {
    return color == Info.Color ? Matched(false, visualDelay, false) : DoneTask();
  }

  Task<float> OnPostTurn() override {
    if (IsDestroyed) co_return 0;
    SwitchColor();
    co_return Constants::PostActionWaitDuration;
  }

 private:
  Asset<Sprite> Picture() const {
    if (Asset<Sprite> picture = _colorSprites.GetSprite(Info.Color, 0)) return picture;
    DebugLog::LogWarning(_contentID + " has no picture in " + ToText(Info.Color));
    return ContentSprite(_contentID);
  }

  void SwitchColor() {
    Info.Color = BoardPieceUtilities::SpawnRandomColor(GameBoard->BoardColorCumulativeProb);
    _colorChange->Begin(Picture());
    PlayStages({.on = "Change"});
  }

  Ref<ColorChange> _colorChange;
  BoardColorSpriteCacher _colorSprites;
};
REGISTER(ColorChangingImmovable)
