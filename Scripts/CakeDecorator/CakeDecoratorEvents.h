#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"

class SceneObject;

// What the kitchen's display tells its scene.

/// The player begins or ends to choose a pattern, or has chosen another.
struct CakeDecoratorChangeState : GameEvent {
  bool IsDecorating = false;
  int CurrentChoiceIndex = -1;
  int CurrentDecoratingLayer = -1;
};

/// A layer is to show a pattern.
struct CakeDecoratorLayerUpdate : GameEvent {
  int LayerIndex = 0;
  int ChoiceIndex = -1;  ///< -1 for the bare layer
};

struct CakeDecoratorChoiceAccept : GameEvent {
  int LayerIndex = 0;
  bool Redecorating = false;
};

/// Another cake is to be shown. Who can do so now says that in `Handled`.
struct CakeCollectionPreviewUpdate : GameEvent {
  int DessertIndex = 0, EpisodeIndex = 0;
  mutable bool Handled = false;
};

/// The player sees that his cake is finished.
struct CakeDecoratorDessertFinished : GameEvent {
  int DessertIndex = 0;
};

/// The display has come.
struct CakeDecoratorLoadEvent : GameEvent {};

// What the scene tells its display.

struct CakeDecoratorLayerClick : GameEvent {
  int LayerIndex = 0;
  Ref<SceneObject> PropObject;
};

// What the manager tells everybody, beside `CakeDecoratorEventUpdate`.

/// -1 once the player has seen what follows the finished cake.
struct CakeDecoratorJustCompletedDessertIndexValueChanged : GameEvent {
  int JustCompletedDessertIndex = -1;
};
