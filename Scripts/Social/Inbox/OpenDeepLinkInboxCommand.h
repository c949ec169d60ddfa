#pragma once

#include "Scripts/Quests/TaskManager/OpenTaskManagerCommand.h"

/// Where the link bwk://inbox leads: the player's mail, when the map is free.
class OpenDeepLinkInboxCommand : public OpenTaskManagerCommand {
 public:
  OpenDeepLinkInboxCommand()
      : OpenTaskManagerCommand("OpenDeepLinkInboxCommand", CommandType::FORCE_OPEN_UI,
                               TaskType::Mail) {}
};
