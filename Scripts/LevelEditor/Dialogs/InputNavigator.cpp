#include "Scripts/LevelEditor/Dialogs/InputNavigator.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

REGISTER(InputNavigator)

void InputNavigator::Tick() {
  Ref<Control> selected = Control::Selected();
  if (!selected || !Input::WasKeyPressed("Tab")) return;
  for (const Ref<Control>& next :
       {selected->Down(), selected->Up(), selected->Left(), selected->Right()}) {
    if (!next) continue;
    if (Ref<TextField> field = next->Get<TextField>()) field->Focus();
    return next->Select();
  }
}
