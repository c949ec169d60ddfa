#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Session/BoardEvents.h"

/// A bag of marshmallows that never runs out: it gives one in each turn in which it is hit.
class InfiniteBlocker : public BoardBaseObject, public IMultiLayerMatched {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;

  Task<> Matched(bool, float visualDelay, bool) override {
    if (IsCaged) co_return MatchAbovePiece(visualDelay);
    if (std::exchange(_matchedForThisTurn, true)) co_return;
    PlayStages({.delay = visualDelay});
    if (!IsObjective()) PlayStages({.on = "Unwanted", .delay = visualDelay});
    RaiseCollectionEvent(visualDelay);
  }

  void RaiseCollectionEvent(float delay) override { RaiseCollect({.Delay = delay}); }
  bool MatchedThisTurn() const override { return _matchedForThisTurn; }
  bool CanMultiMatchPerTurn() const override { return false; }
  bool CanMatch() const override { return true; }

 protected:
  void OnActivated() override { ShowPicture(_contentID + "_BASE"); }
};
REGISTER(InfiniteBlocker)
