/*
 * Puts the player into a team or out of one through the shared TeamManager, handing it made-up
 * data directly. The open state comes first, a pretended team is laid over it, and leaving waits
 * until the manager no longer reports a team.
 */
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Visit.h"

namespace {

void OpenTeams(Visit&, Arguments) {
  TeamManager::Instance().SetTeamRemoteConfig("{}");
  TeamManager::Instance().ParseTeamData({}, true);
}

void PretendTeam(Visit& visit, Arguments words) {
  // Sets the config and parses empty data before the made-up team is parsed.
  OpenTeams(visit, words);
  // One id serves as leader and as sole member, so the two agree.
  const std::string& player = AuthManager::Instance().UserId();
  ValueMap members{{player, ValueMap{{"playerName", "You"}}}};
  TeamManager::Instance().ParseTeamData({{"teamId", "MADE_UP"},
                                         {"name", "Crumb Club"},
                                         {"leaderUserId", player},
                                         {"members", members}},
                                        true);
}

void LeaveTeam(Visit& visit, Arguments) {
  TeamManager::Instance().LeaveTeam();
  // An empty answer ends the wait; the other text tells what still holds it up.
  visit.Await([] { return TeamManager::Instance().HasTeam() ? "the player is still in it" : ""; });
}

const Words teamWords("Teams", {
                                   {"pretend teams", "they are open to the player", OpenTeams},
                                   {"pretend team", "the player is in one", PretendTeam},
                                   {"leave-team", "for real", LeaveTeam},
                               });

}  // namespace
