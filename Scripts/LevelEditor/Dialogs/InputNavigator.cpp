#include "Scripts/LevelEditor/Dialogs/InputNavigator.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Neighbours.h"

REGISTER(InputNavigator)

void InputNavigator::Tick() {
  Ref<Control> selected = Neighbours::Selected();
  Ref<Neighbours> neighbours = selected ? selected->Get<Neighbours>() : nullptr;
  if (!neighbours || !Input::WasKeyPressed("Tab")) return;
  for (const Ref<Control>& next :
       {neighbours->Down(), neighbours->Up(), neighbours->Left(), neighbours->Right()}) {
    if (!next) continue;
    if (Ref<TextField> field = next->Get<TextField>()) field->Focus();
    return Neighbours::Select(next);
  }
}
