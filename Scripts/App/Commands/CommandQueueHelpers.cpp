#include "Scripts/App/Commands/CommandQueueHelpers.h"

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

CommandQueue::EventSequenceType CommandQueueHelpers::ToSequenceType(LiveOpsEventType type) {
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
    if (family->Traits().sceneKind == type) return family->Traits().sequence;
  }
  return CommandQueue::EventSequenceType::Undefined;
}

bool CommandQueueHelpers::WillPopupInterruptRunningSequence() {
  return QuestManager::Instance().InQuestSequence() ||
         (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence()) ||
         AbstractCommand::OpenPopupCount() > 0;
}
