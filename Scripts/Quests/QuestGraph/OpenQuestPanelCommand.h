#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"

/// Opens the page of the player's quests when the map is free.
class OpenQuestPanelCommand : public OpenPopupCommand {
 public:
  OpenQuestPanelCommand()
      : OpenPopupCommand({"OpenQuestPanelCommand", CommandType::FORCE_OPEN_UI},
                         Class::Of<TaskManagerPopupController>(), [](PopupController& popup) {
                           static_cast<TaskManagerPopupController&>(popup).Init(
                               TaskManagerPopupController::TaskType::Quest);
                         }) {}
};
