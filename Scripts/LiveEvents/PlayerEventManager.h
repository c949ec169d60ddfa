#pragma once

#include <map>
#include <typeindex>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LiveEvents/BaseEventManager.h"

/// The hub of the live events: owns one manager for each family.
class PlayerEventManager : public SceneSingleton<PlayerEventManager> {
  FIELDS(SceneSingleton<PlayerEventManager>)

 public:
  /// None before the hub exists.
  template <class T>
  static Ref<T> Get() {
    auto found = _managers.find(typeid(T));
    return found == _managers.end() ? nullptr : static_cast<T*>(found->second.Get());
  }

  /// False when there is no such sequence.
  static bool SpawnEventSequence(const Asset<Template>& sequence) {
    return static_cast<bool>(Templates::Make(sequence));
  }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  static inline std::map<std::type_index, Owner<EventFamily>> _managers;
};
