#include "Engine/Scene/Component.h"

#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Scene/World.h"

REGISTER(Component)

const Class& Component::GetClass() const { return Class::Of(*this); }

void Component::SetEnabled(bool enabled) {
  _enabled = enabled;
  RefreshActive();
}

void Component::RemoveComponent() { World::Mark(*this); }

Task<> Component::StartRoutine(const std::function<Task<>()>& begin) {
  if (_created && !Object()->IsActive()) {
    Log::Warning("A routine of " + ReadableName(typeid(*this).name()) +
                 " does not run: " + Object()->Name() + " is hidden");
    return {};
  }
  Routines::Beginning beginning(_routines);
  return begin();
}

void Component::RefreshActive() {
  if (!_created || _refreshing) return;
  _refreshing = true;
  SceneObject& object = *Object();
  if (!object.IsActive()) _routines.StopAll();
  // A hook may change activity again: the next one comes when it has returned.
  for (;;) {
    bool active = _enabled && object.IsActive();
    if (active == _heardActivated) break;
    _heardActivated = active;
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
