#include "Scripts/App/Commands/CommandQueueHelpers.h"

#include <map>

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

namespace {

bool IsSequencePlaying() {
  return QuestManager::Instance().InQuestSequence() ||
         (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence());
}

/// The queue need not wait for what it brings: an open popup holds the others back.
class OnMapCall : public AbstractCommand {
 public:
  explicit OnMapCall(std::function<void()> call) : _call(std::move(call)) {
    SetExecutedCommandValue(0);
  }
  CommandType Type() const override { return CommandType::SERVER_DRIVEN_ACTION; }
  bool CanExecute() const override { return OpenPopupCommand::IsMapFree(); }
  void Execute() override {
    _call();
    Complete();
  }

 private:
  std::function<void()> _call;
};

}  // namespace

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
  return IsSequencePlaying() || AbstractCommand::OpenPopupCount() > 0;
}

void CommandQueueHelpers::CallOnMap(std::function<void()> call) {
  if (!MapController::IsPlayerAway() && !IsSequencePlaying()) return call();
  GameManager::Instance()->Commands().AddCommand(Make<OnMapCall>(std::move(call)), true);
}
