#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"

/// A pressed friend row has finished its work.
struct FriendListItemPressedEvent : GameEvent {
  std::string Id;
};
/// Switches the badge of a tab of the task manager.
struct ForceTabBadgeStateEvent : GameEvent {
  TaskManagerPopupController::TaskType Tab = TaskManagerPopupController::TaskType::None;
  bool Enabled = false;
};
