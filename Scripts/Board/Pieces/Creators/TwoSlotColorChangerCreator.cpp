#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Creators/TwoSlotCreator.h"
#include "Scripts/Effects/Pieces/BoardPieceSheenTimer.h"

/// The jawbreaker machine: two hits fill its globe, the third makes three jawbreakers.
class TwoSlotColorChangerCreator : public TwoSlotCreator, public IBoardSheenObject {
  FIELDS(TwoSlotCreator, _sheen)

 public:
  void HideSheen(bool hide) override { _sheen->HideSheen(hide); }

 protected:
  int LayersOfARound() const override { return 3; }
  BoardPieceInfo Product() const override { return {.Type = BoardPieceType::ColorChangingBlocker}; }

  void MatchedEffect(float delay) override {
    if (_currentLayer == 1)
      BonusEffect(delay);
    else
      TwoSlotCreator::MatchedEffect(delay);
  }

 private:
  Ref<BoardPieceSheenTimer> _sheen;
};

REGISTER(TwoSlotColorChangerCreator)
