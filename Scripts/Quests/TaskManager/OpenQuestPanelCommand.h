#pragma once

#include "Scripts/Quests/TaskManager/OpenTaskManagerCommand.h"

/// Opens the page of the player's quests when the map is free.
class OpenQuestPanelCommand : public OpenTaskManagerCommand {
 public:
  OpenQuestPanelCommand()
      : OpenTaskManagerCommand("OpenQuestPanelCommand", CommandType::FORCE_OPEN_UI,
                               TaskType::Quest) {}
};
