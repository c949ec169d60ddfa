#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"

#include <algorithm>

#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

bool EventTutorialCommand::IsExpired() const {
  const auto& completed = PlayerPersistenceManager::Instance()->PlayerData().completedFtues;
  return std::ranges::count(completed, SequenceAsset().Key()) > 0 ||
         EventSequenceCommand::IsExpired();
}

void EventTutorialCommand::Execute() {
  if (FTUEManager::Exists())
    FTUEManager::Instance()->FtueTriggeredManually(std::string(SequenceAsset().Key()));
  EventSequenceCommand::Execute();
}
