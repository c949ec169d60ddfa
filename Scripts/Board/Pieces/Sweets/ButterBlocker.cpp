#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Model/PieceUtils.h"

/// A dish of two cells with a slice of butter for each layer. It counts when it is empty.
class ButterBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _lyingSprites, _uprightSprites)

 protected:
  // The piece is turned into its direction, but the light on its pictures must not turn with it.
  void InitPieceInfo(const BoardPieceInfo& info) override {
    MultiPartBlocker::InitPieceInfo(info);
    _layerSprites =
        BoardPieceUtilities::OffsetRow(info.PieceDirection) == 0 ? _lyingSprites : _uprightSprites;
  }

 private:
  BoardLayerSpriteCacher _lyingSprites, _uprightSprites;
};
REGISTER(ButterBlocker)
