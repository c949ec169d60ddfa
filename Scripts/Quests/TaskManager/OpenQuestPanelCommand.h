#pragma once

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/TaskManager/OpenTaskManagerCommand.h"

/// Opens the quest page when the map is free, if the player still has a star by then.
class OpenQuestPanelCommand : public OpenTaskManagerCommand {
 public:
  OpenQuestPanelCommand()
      : OpenTaskManagerCommand("OpenQuestPanelCommand", CommandType::FORCE_OPEN_UI,
                               TaskType::Quest) {}
  bool IsExpired() const override {
    return OpenTaskManagerCommand::IsExpired() || ThePlayer().EnergyBalance() < 1;
  }
};
