#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"

#include "Scripts/Quests/Tutorials/FTUEManager.h"

void EventTutorialCommand::Execute() {
  if (FTUEManager::Exists())
    FTUEManager::Instance()->FtueTriggeredManually(std::string(SequenceAsset().Key()));
  EventSequenceCommand::Execute();
}
