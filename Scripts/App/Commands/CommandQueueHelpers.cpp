#include "Scripts/App/Commands/CommandQueueHelpers.h"

#include <map>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

CommandQueue::EventSequenceType CommandQueueHelpers::ToSequenceType(LiveOpsEventType type) {
  using Family = LiveOpsEventType;
  using Sequence = CommandQueue::EventSequenceType;
  static const std::map<Family, Sequence> sequences{
      {Family::League, Sequence::CupcakeRun},
      {Family::Ladder, Sequence::Ladder},
      {Family::Progress, Sequence::Progress},
      {Family::HotStreak, Sequence::Streak},
      {Family::Team, Sequence::Guild},
      {Family::SinglePlayerLeague, Sequence::Collection},
      {Family::TenLayerLadder, Sequence::Ladder},
      {Family::Unlimited, Sequence::UnlimitedLives},
      {Family::BakingPass, Sequence::BakingPass},
      {Family::FirstTryTreasures, Sequence::FirstTryTreasures}};
  auto found = sequences.find(type);
  return found == sequences.end() ? Sequence::Undefined : found->second;
}

bool CommandQueueHelpers::WillPopupInterruptRunningSequence() {
  return QuestManager::Instance().InQuestSequence() ||
         (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence()) ||
         AbstractCommand::OpenPopupCount() > 0;
}
