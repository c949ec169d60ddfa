#include "Engine/Scene/HookLists.h"

#include <algorithm>

#include "Engine/Data/Class.h"
#include "Engine/Scene/Component.h"

namespace {

bool HasTouchingHook(const Component& component) {
  constexpr std::uint32_t OnTouching = 16;  // a bit of Class::Hooks
  return component.GetClass().Hooks() & OnTouching;
}

}  // namespace

constinit HookLists::List HookLists::_lists[TickHooks];

void HookLists::Add(const Component& component) { _hearTouching += HasTouchingHook(component); }

void HookLists::SetActive(Component& component, bool isActive) {
  std::uint32_t hooks = component.GetClass().Hooks(), number = component.GetLife()->Number();
  for (int hook = 0; hook < TickHooks; ++hook) {
    if (!(hooks & 1u << hook)) continue;
    List& list = _lists[hook];
    auto place = std::ranges::lower_bound(list.entries, number, {}, &Entry::number);
    bool isListed = place != list.entries.end() && place->number == number;
    if (isListed == isActive) continue;
    if (isActive)
      list.entries.insert(place, {number, &component});
    else
      list.entries.erase(place);
    if (number <= list.running) list.next += isActive ? 1 : -1;
  }
}

void HookLists::Remove(Component& component) {
  SetActive(component, false);
  _hearTouching -= HasTouchingHook(component);
}

void HookLists::Wake(Component& component) { SetActive(component, component.IsActive()); }
