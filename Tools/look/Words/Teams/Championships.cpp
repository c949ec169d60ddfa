#include <algorithm>

#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Domains/TeamEvents/TeamGroup.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/LocalBackend.h"
#include "Backend/Server/CloudFunctions.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Boards/ChampionshipPopups.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// With the teams on the board now, and the player's at the given rank.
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

// Returns the points that the team should have. A teammate adds or loses the rest.

using PointsWanted = std::function<int(const Request&, const TeamEventRun&, const Team&)>;

void SetScore(const PointsWanted& wanted) {
  auto& cloud = LocalBackend::Instance().Cloud();
  cloud.Do(AuthManager::Instance().UserId(), [&](const Request& now) {
    auto run = TeamEventRun::Running(now);
    auto team = TeamTables::OfMember(now, now.userId);
    if (!run || !team) throw std::runtime_error("The player's team has no event");
    int points = TeamEventTables::ScoreOf(now, run->id, team->id).points;
    auto teammate = std::ranges::find_if(
        team->members, [&](const TeamMember& each) { return each.userId != now.userId; });
    TeamEventTables::Fill(now, run->id, team->id,
                          {.user = teammate->userId,
                           .task = 0,
                           .points = wanted(now, *run, *team) - points,
                           .time = now.now});
  });
}

/// Neighbours may still change the place: best said in the week's last hour.
void Place(Visit&, Arguments words) {
  SetScore(
      [place = words[0].Whole()](const Request& now, const TeamEventRun& run, const Team& team) {
        const Request end{now.cloud, now.tables, now.userId, run.end, {}};
        std::string group = TeamEventTables::FindEntry(now, run.id, team.id).value().group;
        std::vector<TeamPlace> others = TeamGroup::Places(end, run, group);
        std::erase_if(others, [&](const TeamPlace& other) { return other.team == team.id; });
        if (place > std::ssize(others)) return 1;
        return others.at(static_cast<std::size_t>(place - 1)).points + 1;
      });
}

const Words championshipWords(
    "The championship, and the tiers",
    {
        {"end championship RANK", "that of the player's team", EndChampionship},
        {"team score POINTS", "in this week's derby",
         [](Visit&, Arguments a) {
           SetScore([points = a[0].Whole()](auto&&...) { return points; });
         }},
        {"place team RANK", "the player's, in this week's derby", Place},
        {"change tier FROM TO", "of the player's team, as after a derby",
         [](Visit&, Arguments a) {
           TeamEventCommands::Queue(
               TeamEventCommands::OpenGuildDropdownMenu(a[0].Whole(), a[1].Whole()));
         }},
    });

}  // namespace
