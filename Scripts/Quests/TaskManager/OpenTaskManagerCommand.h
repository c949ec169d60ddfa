#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"

/// Base of the commands that open a page of the task manager when the map is free.
class OpenTaskManagerCommand : public OpenPopupCommand {
 protected:
  using TaskType = TaskManagerPopupController::TaskType;

  OpenTaskManagerCommand(const char* name, CommandType type, TaskType page)
      : OpenPopupCommand({name, type}, Class::Of<TaskManagerPopupController>(),
                         [page](PopupController& popup) {
                           static_cast<TaskManagerPopupController&>(popup).Init(page);
                         }) {}
};
