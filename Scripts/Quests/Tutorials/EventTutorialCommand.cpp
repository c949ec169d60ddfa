#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"

#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

bool EventTutorialCommand::IsExpired() const {
  return IsFtueCompleted(SequenceAsset().Key()) || EventSequenceCommand::IsExpired();
}

void EventTutorialCommand::Execute() {
  if (FTUEManager::Exists())
    FTUEManager::Instance()->FtueTriggeredManually(std::string(SequenceAsset().Key()));
  EventSequenceCommand::Execute();
}
