#pragma once

#include "Scripts/Quests/TaskManager/OpenTaskManagerCommand.h"

/// Opens the player's mail for the link bwk://inbox, when the map is free.
class OpenDeepLinkInboxCommand : public OpenTaskManagerCommand {
 public:
  OpenDeepLinkInboxCommand()
      : OpenTaskManagerCommand("OpenDeepLinkInboxCommand", CommandType::FORCE_OPEN_UI,
                               TaskType::Mail) {}
};
