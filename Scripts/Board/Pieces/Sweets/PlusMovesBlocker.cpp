#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A biscuit that gives as many moves as its record has layers. They count from the hit on; only
/// the display waits for their flight.
class PlusMovesBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    BoardBaseObject::Init(std::move(board), info, placeholder);
    ShowLayers(Info.Layer);
  }

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool) override {
    if (IsDestroyed) co_return;
    if (IsCaged) co_return MatchAbovePiece(visualDelay);
    BoardManager::Instance()->CurrentSession()->AddMovesWithoutHUDUpdates(std::max(Info.Layer, 0));
    PlayStages({.delay = visualDelay});
    VFXManager::Instance()->InitPlusMovesEffect(visualDelay, PlaceOfBreaking(), Info.Layer);
    co_await BoardBaseObject::Matched(isAdjacentMatch, visualDelay, false);
  }

 protected:
  void OnActivated() override {}
};
REGISTER(PlusMovesBlocker)
