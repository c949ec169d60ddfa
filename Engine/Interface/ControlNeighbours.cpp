#include "Engine/Interface/ControlNeighbours.h"

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"

REGISTER(ControlNeighbours)

static Ref<Control> selected;
static const Reset resetSelected([] { selected = nullptr; });

Ref<Control> ControlNeighbours::Selected() {
  return selected && selected->IsActive() ? selected : nullptr;
}
void ControlNeighbours::Select(const Ref<Control>& control) { selected = control; }
