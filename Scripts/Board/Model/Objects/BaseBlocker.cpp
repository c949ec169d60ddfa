#include "Scripts/Board/Model/Objects/BaseBlocker.h"

#include "Engine/Data/Register.h"

REGISTER(BaseBlocker)

Task<> BaseBlocker::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  co_return;
}
