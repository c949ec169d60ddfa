#include "Scripts/UI/Lists/WithSingleRow.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(WithSingleRow)

bool WithSingleRow::IsItsTime() const {
  Ref<SceneObject> rows = _rows ? _rows : Object()->Parent();
  return OnItsSide::IsItsTime() && rows &&
         std::ranges::count_if(rows->Children(), &SceneObject::IsOn) == 1;
}
