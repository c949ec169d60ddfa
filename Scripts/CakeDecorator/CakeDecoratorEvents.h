#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"

class SceneObject;

// Events from the kitchen's display to its scene.

/// The player begins or stops choosing a pattern, or has chosen another.
struct CakeDecoratorChangeState : GameEvent {
  bool IsDecorating = false;
  int CurrentChoiceIndex = -1;
  int CurrentDecoratingLayer = -1;
};

/// Asks a layer to show a pattern.
struct CakeDecoratorLayerUpdate : GameEvent {
  int LayerIndex = 0;
  int ChoiceIndex = -1;  ///< -1 for the bare layer
};

struct CakeDecoratorChoiceAccept : GameEvent {
  int LayerIndex = 0;
  bool Redecorating = false;
};

/// Asks the scene to show another cake. It sets `Handled` if it can.
struct CakeCollectionPreviewUpdate : GameEvent {
  int DessertIndex = 0, EpisodeIndex = 0;
  mutable bool Handled = false;
};

/// The player is told that the cake is finished.
struct CakeDecoratorDessertFinished : GameEvent {
  int DessertIndex = 0;
};

/// The display is shown.
struct CakeDecoratorLoadEvent : GameEvent {};

// Events from the scene to its display.

struct CakeDecoratorLayerClick : GameEvent {
  int LayerIndex = 0;
  Ref<SceneObject> PropObject;
};

// Events of the manager, beside `CakeDecoratorEventUpdate`.

/// -1 once the player has seen what follows the finished cake.
struct CakeDecoratorJustCompletedDessertIndexValueChanged : GameEvent {
  int JustCompletedDessertIndex = -1;
};
