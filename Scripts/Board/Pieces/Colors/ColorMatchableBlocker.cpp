#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// The donut, which falls, and the rock candy, which does not. Groups of other colours do not hit
/// them.
class ColorMatchableBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    BoardBaseObject::Init(std::move(board), info, placeholder);
    _spriteId = _contentID + "_" + BoardPieceUtilities::GetColorID(Info.Color);
    ShowPicture(_spriteId);
    if (!BoardPieceUtilities::IsRegularColor(Info.Color))
      DebugLog::LogWarning(_contentID + " has no picture in " + ToText(Info.Color));
    if (!Info.IsMovable)
      VFXManager::Attach(this, Constants::ColorImmovableIdleEffectName, Info.Color);
  }

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    if (IsDestroyed) return DoneTask();
    if (IsCaged) {
      MatchAbovePiece(visualDelay);
      return DoneTask();
    }
    RaiseMatchEvents(visualDelay);
    return BoardBaseObject::Matched(false, visualDelay, false);
  }

  Task<> Matched(BoardPieceColor color, float visualDelay) override {
    return color == Info.Color && !IsCaged ? Matched(false, visualDelay, false) : DoneTask();
  }

 private:
  void RaiseMatchEvents(float delay) {
    PlayStages({.delay = delay, .color = Info.Color});
    RaiseCollect({.Delay = delay, .SpecialId = _spriteId, .Color = Info.Color, .SkipTween = true});
    Events::Raise(MatchEvent{.EventType = MatchEvent::Type::RegularBlocker});
  }

  std::string _spriteId;
};
REGISTER(ColorMatchableBlocker)
