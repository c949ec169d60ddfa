#include "Engine/Scene/Component.h"

#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/HookLists.h"
#include "Engine/Scene/World.h"

REGISTER(Component)

void Component::SetEnabled(bool enabled) {
  _enabled = enabled;
  RefreshActive();
}

void Component::RemoveComponent() { World::Mark(*this); }

Task<> Component::StartRoutine(const std::function<Task<>()>& begin) {
  bool isLeaving = _stage == Stage::Leaving;
  if (isLeaving || (_stage != Stage::Created && !Object()->IsActive())) {
    Log::Warning("A routine of " + ReadableName(typeid(*this).name()) + " does not run: " +
                 (isLeaving ? "the component is gone" : Object()->Name() + " is hidden"));
    return {};
  }
  Routines::Beginning beginning(_routines);
  Task<> routine = begin();
  if (routine) _routines.Add(routine.State());  // if `begin` began another first, that was added
  return routine;
}

void Component::RefreshActive() {
  if (_stage != Stage::Awake) return;
  SceneObject& object = *Object();
  if (!object.IsActive()) _routines.StopAll();
  if (_refreshing) return;
  _refreshing = true;
  // A hook may change activity again. The next hook is called when it has returned.
  for (;;) {
    bool active = _enabled && object.IsActive();
    if (active == _heardActivated) break;
    _heardActivated = active;
    HookLists::SetActive(*this, active);
    if (active) {
      if (!_started) World::StartLater(*this);
      CallHook(*this, "OnActivated", [this] { OnActivated(); });
    } else {
      ++_turn;
      CallHook(*this, "OnDeactivated", [this] { OnDeactivated(); });
    }
  }
  _refreshing = false;
}
