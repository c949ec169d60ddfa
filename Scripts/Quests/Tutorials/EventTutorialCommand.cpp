#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"

#include <algorithm>

#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

bool EventTutorialCommand::CanExecute() const {
  const auto& completed = PlayerPersistenceManager::Instance()->PlayerData().completedFtues;
  if (std::ranges::count(completed, SequenceAsset().Key()) > 0)
    const_cast<EventTutorialCommand*>(this)->SetExpired(true);
  return !IsExpired() && EventSequenceCommand::CanExecute();
}

void EventTutorialCommand::Execute() {
  if (FTUEManager::Exists())
    FTUEManager::Instance()->FtueTriggeredManually(std::string(SequenceAsset().Key()));
  EventSequenceCommand::Execute();
}
