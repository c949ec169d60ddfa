#include "Scripts/Map/Regions/AfterLevel.h"

#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/TaskManager/OpenQuestPanelCommand.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

// After these levels, the player is shown what stars are for.
constexpr int FirstQuestLevel = 2, LastQuestLevel = 5;

void Queue(Owner<AbstractCommand> command) {
  CommandQueue::Instance().AddCommand(std::move(command));
}

bool HasWonQuestLevel() {
  const LevelInfo& level = ThePlayer().LastPlayedLevel();
  return MetaGameModeUtils::IsOpenQuestPanelAfterLevelSuccessMetaMode() && level.Success &&
         level.LevelId >= FirstQuestLevel && level.LevelId <= LastQuestLevel;
}

/// Explains each way out the first time.
void QueueHelpWithoutLives(const Asset<Template>& refillLivesSequence) {
  using Player = PlayerPersistenceManager;
  if (MetaGameModeUtils::CanRefillForFree()) {
    if (Player::IsFreeLifeRefillFtueTriggered()) return Queue(AppCommands::OpenFreeLivesRefill());
    Player::SetIsFreeLifeRefillFtueTriggered(true);
    Queue(Make<RefillLivesSequenceCommand>(refillLivesSequence));
  } else if (MetaGameModeUtils::CanTriggerOutOfLivesFtueInMetaMode() &&
             !Player::IsFirstTimeOutOfLivesFtueTriggered()) {
    Player::SetIsFirstTimeOutOfLivesFtueTriggered(true);
    Queue(Make<OutOfLivesFtueCommand>());
  }
}

}  // namespace

void AfterLevel::QueueCommands(const Asset<Template>& refillLivesSequence) {
  if (HasWonQuestLevel()) Queue(Make<OpenQuestPanelCommand>());
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) {
    QueueHelpWithoutLives(refillLivesSequence);
    TeamManager::Instance().TryScheduleTeamResurfacingPopup();
  }
  if (MetaGameModeUtils::IsEventMapRefreshNeeded()) Events::Raise(RefreshEventMapEvent());
}

void AfterLevel::QueueMissedLesson() {
  Queue(Make<LevelSuccessFtueCommand>(ThePlayer().HighestCompletedLevelId()));
}

void TallyCollectionCommand::Execute() {
  Events::Raise(TallyCollection());
  Complete();
}
