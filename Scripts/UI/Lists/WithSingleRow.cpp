#include "Scripts/UI/Lists/WithSingleRow.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(WithSingleRow)

bool WithSingleRow::IsItsTime() const {
  return OnItsSide::IsItsTime() && _rows &&
         std::ranges::count_if(_rows->Children(), &SceneObject::IsOn) == 1;
}
