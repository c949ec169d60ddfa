#include "Scripts/LevelEditor/Dialogs/InputNavigator.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/ControlNeighbours.h"

REGISTER(InputNavigator)

void InputNavigator::Tick() {
  Ref<Control> selected = ControlNeighbours::Selected();
  Ref<ControlNeighbours> neighbours = selected ? selected->Get<ControlNeighbours>() : nullptr;
  if (!neighbours || !Input::WasKeyPressed("Tab")) return;
  for (const Ref<Control>& next :
       {neighbours->Down(), neighbours->Up(), neighbours->Left(), neighbours->Right()}) {
    if (!next) continue;
    if (Ref<TextField> field = next->Get<TextField>()) field->Focus();
    return ControlNeighbours::Select(next);
  }
}
