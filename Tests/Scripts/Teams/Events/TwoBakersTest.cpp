#include <fstream>

#include "Engine/Input/Fingertip.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Orders/GuildOrdersPanel.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tests/Backend/TwoGames.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

constexpr int FreeOrders = 6, PriceOfFirst = 100;

TeamManager& Teams() { return TeamManager::Instance(); }
int Coins() { return ThePlayer().HardCurrencyBalance(); }
std::string NotePath(const std::string& name) { return TwoGames::Folder() + "/" + name + ".note"; }
std::string ReadNote(const std::string& name) {
  std::string note;
  std::ifstream(NotePath(name)) >> note;
  return note;
}

void FoundTeam(TestGame& game) {
  CreateTeamRequest request;
  request.TeamName = "Oat Cakes";
  request.SymbolId = "TEAM_BADGE_1";
  request.Language = "en";
  request.RequiresJoinApproval = false;
  request.MinLevel = 50;
  Teams().CreateTeam(request);
  EXPECT_TRUE(game.StepUntil([] { return Teams().IsTeamLeader(); }));
  std::ofstream(NotePath("team")) << Teams().TeamId();
}

/// Fills all free orders. `first` is the place of the first one.
void FillFreeOrders(TestGame& game, int first) {
  for (int place = first; place < first + FreeOrders; ++place) {
    ClaimTaskRequest claim;
    claim.taskIndex = place;
    Teams().ClaimTask(claim);
    ASSERT_TRUE(game.StepUntil(
        [] { return Teams().TeamEventData() && Teams().TeamEventData()->ActiveTask; }));
    UpdateTaskProgressRequest done;
    done.currentProgress = Teams().TeamEventData()->ActiveTask->Objectives;
    done.TaskIndex = place;
    Teams().UpdateTaskProgress(done);
    ASSERT_TRUE(game.StepUntil([] { return !Teams().TeamEventData()->ActiveTask; }));
  }
}

/// Both players see the same slips, and buy the first one.
void PlayOneGame() {
  TwoGames::Game game;
  game.KeepCalm();
  ContentFiles::Add("orders", {{"Data/Calendar.json", R"({ "TeamEvents": {
    "first": "2023-01-02T09:00", "every": "1w", "length": "6d", "turns": ["TeamEvent"] } })"}});
  TwoGames::MeetAt("start");
  ASSERT_TRUE(
      StartAs(game, "EverythingOpen",
              {{"--backend", TwoGames::Folder() + "/Village.sqlite"}, {"--at", "2027-03-04"}}));
  game.StepSeconds(2);
  Teams().LeaveTeam();
  EXPECT_TRUE(game.StepUntil([] { return !Teams().HasTeam(); }));
  bool isAda = TwoGames::Name() == "Ada";
  if (isAda) FoundTeam(game);
  TwoGames::MeetAt("founded");
  if (!isAda) Teams().JoinTeamRequest(JoinTeamRequest(ReadNote("team")));
  ASSERT_TRUE(game.StepUntil([] { return Teams().HasTeam() && Teams().TeamEventData(); }));
  FillFreeOrders(game, isAda ? 0 : 11);
  TwoGames::MeetAt("filled");

  GuildManagerPopupController::Open(GuildTabType::Order);
  game.StepSeconds(4);
  Fingertip finger(game);
  finger.Tap("GuildOrderListComponent");
  int coins = Coins();
  Heard<GuildSystemMessageEvent> messages;
  TwoGames::MeetAt("picked");
  finger.Tap("Buy");
  game.StepSeconds(3);
  bool isMine = Teams().TeamEventData()->ActiveTask.has_value();
  EXPECT_EQ(Coins(), coins - (isMine ? PriceOfFirst : 0));
  ASSERT_EQ(messages.Count(), isMine ? 0u : 1u);
  if (!isMine)
    EXPECT_EQ(messages.events[0].Message, "A teammate was quicker and has this order now.");
  std::ofstream(NotePath(TwoGames::Name())) << (isMine ? "got it" : "too late");
  TwoGames::MeetAt("claimed");
  EXPECT_NE(ReadNote("Ada"), ReadNote("Bob"));
}

TEST(TwoBakersTest, OfTwoWhoBuyAnOrderOnlyOneGetsAndPaysIt) {
  if (TwoGames::IsOne()) return PlayOneGame();
  ScratchFolder shared;
  TwoGames::Run(shared, {"start", "founded", "filled", "picked", "claimed"});
}

}  // namespace
