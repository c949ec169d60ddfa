#pragma once

#include "Engine/Core/Signal.h"
#include "Engine/Scene/SceneObject.h"

/// The head-up display of the kitchen in which cakes are decorated.
class CakeDecoratorEventHud : public Component {
  FIELDS(Component)

 public:
  /// Back to the map.
  void OnExitEventClicked() {}
  Signal<>& OnDecorateButtonClickedEvent() { return _decorateButtonClicked; }

 private:
  Signal<> _decorateButtonClicked;
};
