#pragma once

#include "Scripts/Quests/TaskManager/OpenTaskManagerCommand.h"

/// Opens the page of the player's friends when the map is free.
class OpenFriendsPanelCommand : public OpenTaskManagerCommand {
 public:
  explicit OpenFriendsPanelCommand(CommandType overridingCommand)
      : OpenTaskManagerCommand("OpenFriendsPanelCommand", overridingCommand, TaskType::Friend) {}
};
