#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

/// A block of dark chocolate from the fountain; each of its layers counts.
class ChocolateBlocker : public MultiLayeredBlocker {
  FIELDS(MultiLayeredBlocker)
};
REGISTER(ChocolateBlocker)
