#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// A sweet that falls with the pieces, and breaks with the first hit.
class BonBonBlocker : public MultiPartBlocker {
  FIELDS(MultiPartBlocker)
};
REGISTER(BonBonBlocker)
