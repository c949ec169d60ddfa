#include "Scripts/Teams/Events/ChampionshipCommands.h"

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Teams/Boards/ChampionshipPopups.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

namespace {

using CommandType = CommandQueue::CommandType;

/// A player who has completed this tutorial never sees the start popup.
constexpr const char* TeamIntro = "FTUE_Team_Intro";

bool IsPlayerFree() {
  return IsFeatureOn(FeatureGates::FeatureType::GLOBAL_LEADERBOARD_EVENT) &&
         OpenPopupCommand::IsMapFree() &&
         !(FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence());
}

Ref<TeamGlobalLeaderboardEventManager> Championship() {
  return PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
}

class StartPopupCommand : public OpenPopupCommand {
 public:
  StartPopupCommand()
      : OpenPopupCommand({.name = "GlobalTeamEventStartPopupCommand", .type = CommandType::FTUE},
                         Class::Of<GuildChampionshipStartPopupController>(), Announce) {}

  bool CanExecute() const override {
    auto championship = Championship();
    if (!championship || !championship->IsEventActive() || !championship->GlobalData ||
        !PlayerEventData::IsInitialized(championship->CurrentEvent()->Id))
      return false;
    if (IsFtueCompleted(championship->CurrentEvent()->Id)) {
      const_cast<StartPopupCommand*>(this)->SetExpired(true);
      return false;
    }
    return !IsFtueCompleted(TeamIntro) && IsPlayerFree();
  }

 private:
  static void Announce(PopupController& popup) {
    popup.Init();
    if (Championship() && Championship()->CurrentEvent())
      PlayerRecord().completedFtues.push_back(Championship()->CurrentEvent()->Id);
  }
};

}  // namespace

Owner<AbstractCommand> ChampionshipCommands::GlobalTeamEventStartPopupCommand() {
  return Make<StartPopupCommand>();
}

Owner<AbstractCommand> ChampionshipCommands::GlobalTeamEventEndPopupCommand(
    std::vector<GlobalEventLeaderboardEntry> entries, GlobalEventLeaderboardEntry localUser) {
  return MakeOpenPopupCommand<GuildChampionshipEndPopupController>(
      {.name = "GlobalTeamEventEndPopupCommand",
       .type = CommandType::USER_DRIVEN_HIGH_PRIORITY,
       .canExecute = IsPlayerFree},
      [=](GuildChampionshipEndPopupController& popup) { popup.Init(entries, localUser); });
}
