#pragma once

#include "Engine/Core/Signal.h"
#include "Engine/Scene/SceneObject.h"

/// Tells its listeners that a thing on the map was tapped.
class PropDelegate : public Component {
  FIELDS(Component)

 public:
  Signal<>& OnUserFingerTap() { return _tapped; }
  void UserFingerTap() { _tapped(); }

 private:
  Signal<> _tapped;
};
