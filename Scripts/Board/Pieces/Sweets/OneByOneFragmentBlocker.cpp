#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardEvents.h"

/// A square of white chocolate, which breaks with the first hit, also under a cage.
class OneByOneFragmentBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    if (IsDestroyed) co_return;
    PlayStages({.delay = visualDelay});
    RaiseCollectionEvent(visualDelay);
    co_await BoardBaseObject::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
  }

  void RaiseCollectionEvent(float delay) override {
    if (!std::exchange(_hasRaisedCollection, true))
      RaiseCollect({.Delay = delay, .Color = Info.Color, .SkipTween = true});
  }
};
REGISTER(OneByOneFragmentBlocker)
