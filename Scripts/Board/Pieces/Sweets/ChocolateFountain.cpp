#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Sweets/ChocolateSource.h"

/// Each hit starts one more of the fountain's bowls. The last one pours out blocks of chocolate,
/// and the fountain begins again.
class ChocolateFountain : public ChocolateSource {
  FIELDS(ChocolateSource)

 public:
  std::vector<std::string> CreatedObjectiveNames() const override { return {"CHOCOLATE_BLOCKER"}; }

 protected:
  BoardPieceInfo Product() const override { return {.Type = BoardPieceType::ChocolateBlocker}; }

  Task<> RemoveLastLayer(float visualDelay) override {
    _currentLayer = _originalLayerCount;
    Send(BlocksPoured, Object()->Position(), visualDelay);
    return DoneTask();
  }

  void ShowLayersLeft(int layers) override {
    ChocolateSource::ShowLayersLeft(layers > 0 ? layers : _originalLayerCount);
  }

 private:
  static constexpr int BlocksPoured = 3;
};
REGISTER(ChocolateFountain)
