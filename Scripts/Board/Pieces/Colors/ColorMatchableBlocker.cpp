#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/VFXManager.h"

/// The donut, which falls, and the rock candy, which does not: of all groups only one of their own
/// colour breaks them.
class ColorMatchableBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    BoardBaseObject::Init(std::move(board), info, placeholder);
    _spriteId = _contentID + "_" + BoardPieceUtilities::GetColorID(Info.Color);
    ShowPicture(_spriteId);
    if (!Info.IsMovable) VFXManager::Instance()->InitColorImmovableIdleEffect(this, Info.Color);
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
    if (Info.IsMovable)
      VFXManager::Instance()->InitColorMovableBreakEffect(PlaceOfBreaking(), Info.Color, delay);
    else
      VFXManager::Instance()->InitColorImmovableBreakEffect(PlaceOfBreaking(), Info.Color, delay);
    RaiseCollect({.Delay = delay, .SpecialId = _spriteId, .Color = Info.Color, .SkipTween = true});
    Events::Raise(MatchEvent{.EventType = MatchEvent::Type::RegularBlocker});
  }

  std::string _spriteId;
};
REGISTER(ColorMatchableBlocker)
