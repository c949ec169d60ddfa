#pragma once

#include <functional>
#include <string>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Tweens/TweenController.h"

// How the lists of the task manager talk to it.

/// Rows move: the player has to wait, or may go on.
struct TaskManagerInteractableEvent : GameEvent {
  bool Enable = false;
};
/// A quest costs more than the player has.
struct NotEnoughStarsEvent : GameEvent {};
/// A quest has been bought.
struct QuestListItemPressedEvent : GameEvent {
  std::string QuestId;
  Ref<SceneObject> StarTargetTrans;  ///< where the stars land
  Ref<Tween::TweenController> ButtonTweenController;
  Asset<Template> QuestTemplate;  ///< its sequence
  int Cost = 0;
};
/// Closes the task manager after so many seconds, and calls back when it has gone.
struct CloseTaskManagerPopupEvent : GameEvent {
  float delay = 0;
  std::function<void()> callback;
};
