#include "Engine/Interface/Neighbours.h"

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"

REGISTER(Neighbours)

static Ref<Control> selected;
static const Reset resetSelected([] { selected = nullptr; });

Ref<Control> Neighbours::Selected() {
  return selected && selected->IsActive() ? selected : nullptr;
}
void Neighbours::Select(const Ref<Control>& control) { selected = control; }

void Neighbours::JoinDownwards(const Ref<Control>& upper, const Ref<Control>& lower) {
  upper->Object()->GetOrAdd<Neighbours>()->_down = lower;
  lower->Object()->GetOrAdd<Neighbours>()->_up = upper;
}
