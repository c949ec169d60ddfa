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

void ControlNeighbours::JoinDownwards(const Ref<Control>& upper, const Ref<Control>& lower) {
  upper->Object()->GetOrAdd<ControlNeighbours>()->_down = lower;
  lower->Object()->GetOrAdd<ControlNeighbours>()->_up = upper;
}
