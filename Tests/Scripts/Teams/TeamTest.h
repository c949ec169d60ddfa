#pragma once

#include "Engine/Data/Json.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

/// The player on the map, at level 60, and Mia and Max, who play elsewhere.
class TeamTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    PlayerRecord().maxLevelId = 60;
    PlayerRecord().playerName = "Ada";
    ASSERT_TRUE(Sync());
    for (const char* user : {"Mia", "Max"}) {
      Backend().Users().LogIn(user);
      As(user, "dataSync",
         {{"PLAYER_DATA", WriteJson(ValueMap{{"playerName", user}, {"maxLevelId", 60}})}});
    }
  }

  static TeamManager& Teams() { return TeamManager::Instance(); }
  /// Calls a function as another player, and returns the reply.
  static Value As(const std::string& user, const std::string& function, ValueMap data = {}) {
    return Backend()
        .Cloud()
        .Answer({function, std::move(data)}, Backend().Users().IssueToken(user))
        .Data;
  }
  std::string JoinMiasTeam() {
    std::string team = FoundAs("Mia", false);
    EXPECT_TRUE(Await([&](auto done) { Teams().JoinTeamRequest(JoinTeamRequest(team), done); }));
    game.Step(5);
    return team;
  }
  static std::string FoundAs(const std::string& user, bool isPrivate) {
    return As(user, "teamCreate",
              {{"name", "Rye Smiles"},
               {"symbolId", "TEAM_BADGE_3"},
               {"language", "en"},
               {"requiresJoinApproval", isPrivate},
               {"minLevel", 50}})["teamId"]
        .ToText();
  }
  bool Found() {
    CreateTeamRequest request;
    request.TeamName = "Oat Cakes";
    request.SymbolId = "TEAM_BADGE_1";
    request.Language = "en";
    request.RequiresJoinApproval = true;
    request.MinLevel = 50;
    bool isFounded = Await([&](auto done) { Teams().CreateTeam(request, done); });
    game.Step(5);
    return isFounded;
  }
};
