#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"

/// Opens the page of the player's friends when the map is free.
class OpenFriendsPanelCommand : public OpenPopupCommand {
 public:
  explicit OpenFriendsPanelCommand(CommandType overridingCommand)
      : OpenPopupCommand({"OpenFriendsPanelCommand", overridingCommand},
                         Class::Of<TaskManagerPopupController>(), [](PopupController& popup) {
                           static_cast<TaskManagerPopupController&>(popup).Init(
                               TaskManagerPopupController::TaskType::Friend);
                         }) {}
};
