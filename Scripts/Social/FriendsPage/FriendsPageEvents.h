#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"

/// A friend row has done what it was pressed for.
struct FriendListItemPressedEvent : GameEvent {
  std::string Id;
};
/// Switches the badge of a tab of the task manager.
struct ForceTabBadgeStateEvent : GameEvent {
  TaskManagerPopupController::TaskType Tab = TaskManagerPopupController::TaskType::None;
  bool Enabled = false;
};
