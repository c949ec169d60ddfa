#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Notify.h"

/// Calls its listeners when its object is shown or hidden.
class ActiveStateChangeNotifier : public Component {
  FIELDS(Component)

 public:
  ChangeListeners<Ref<SceneObject>> OnChange;

 protected:
  void OnActivated() override { OnChange.Tell(Object()); }
  void OnDeactivated() override { OnChange.Tell(Object()); }
};
