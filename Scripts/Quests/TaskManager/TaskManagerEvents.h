#pragma once

#include <functional>
#include <string>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Tweens/TweenController.h"

// Events from the lists to the task manager.

/// Locks the task manager while rows move, and unlocks it.
struct TaskManagerInteractableEvent : GameEvent {
  bool Enable = false;
};
/// A quest costs more stars than the player has.
struct NotEnoughStarsEvent : GameEvent {};
/// A quest has been bought.
struct QuestListItemPressedEvent : GameEvent {
  std::string QuestId;
  Ref<SceneObject> StarTargetTrans;  ///< where the stars land
  Ref<Tween::TweenController> ButtonTweenController;
  Asset<Template> QuestTemplate;  ///< the quest's sequence
  int Cost = 0;
};
/// Closes the task manager after `delay` seconds. The callback runs when it has closed.
struct CloseTaskManagerPopupEvent : GameEvent {
  float delay = 0;
  std::function<void()> callback;
};
