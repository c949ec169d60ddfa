#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Boards/ChampionshipPopups.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// With the teams that the board shows now; the player's is as good as he likes.
void EndChampionship(Visit& visit, Arguments words) {
  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  if (!championship || !championship->GlobalData) throw std::runtime_error("There is no board");
  auto teams = championship->GlobalData->Leaderboard;
  GlobalEventLeaderboardEntry own = teams.back();
  own.UserId = TeamManager::Instance().TeamId();
  own.Rank = words[0].Whole();
  teams.resize(5);
  Open<GuildChampionshipEndPopupController>(visit)->Init(teams, own);
}

const Words championshipWords(
    "The championship, and the tiers",
    {
        {"end championship RANK", "that of the player's team", EndChampionship},
        {"change tier FROM TO", "of the player's team, as after a derby",
         [](Visit&, Arguments a) {
           TeamEventCommands::Queue(
               TeamEventCommands::OpenGuildDropdownMenu(a[0].Whole(), a[1].Whole()));
         }},
    });

}  // namespace
