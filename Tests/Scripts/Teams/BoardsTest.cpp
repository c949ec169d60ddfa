// The boards on which teams see how they stand.

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Boards/GlobalFoodTruckTopPlaceDisplay.h"
#include "Scripts/Teams/Boards/GuildDerbyFlagComponent.h"
#include "Scripts/Teams/Boards/GuildDerbyTeamComponent.h"
#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

TEST(GuildDerbyTeam, DrivesFromFlagToFlag) {
  GuildDerbyTeamComponent::Track track{.flagDistance = 100, .overshoot = 30};
  struct Case {
    int score;
    float place;
  } cases[] = {{0, 0}, {50, 50}, {100, 100}, {150, 125}, {300, 200}, {301, 230}};
  for (const Case& each : cases)
    EXPECT_FLOAT_EQ(GuildDerbyTeamComponent::GetScorePosition(each.score, {100, 300}, track),
                    each.place)
        << each.score;
  EXPECT_EQ(GuildDerbyTeamComponent::GetScorePosition(7, {}, track), 30);
  EXPECT_EQ(GuildDerbyTeamComponent::GetScorePosition(0, {0, 10}, track), 0);
}

class BoardsTest : public TeamTest {
 protected:
  void SetUp() override {
    TeamTest::SetUp();
    Backend().Functions().Replace("teamEventGetData", [this](const ValueMap&) {
      return FunctionReply{StatusCode::Ok, Event()};
    });
    ASSERT_TRUE(Found());
  }
  ValueMap Event() const {
    if (score < 0) return {};
    return {{"id", "Week 7"},
            {"startTimeUtc", Now() - Hour},
            {"endTimeUtc", Now() + 24 * Hour},
            {"rewardsByThreshold", ValueMap{{"TEAM_FLAG_1", 100}, {"TEAM_FLAG_2", 200}}},
            {"leaderboard",
             Value::List{ValueMap{{"userId", Teams().TeamId()}, {"rank", 1}, {"score", score}}}}};
  }
  Ref<GuildLeaderboardPanel> Open() {
    Teams().GetTeamEventData();
    game.StepSeconds(1);
    GuildManagerPopupController::Open(GuildTabType::Leaderboard);
    game.StepSeconds(4);
    auto popup = UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
    return popup->FindPanel("GuildLeaderboardPanel")->Get<GuildLeaderboardPanel>();
  }

  int score = -1;  // -1: without an event
};

TEST_F(BoardsTest, FlagsTurnWhenTheTruckHasPassedThem) {
  ThePlayer().PlayerSessionData().LastPlayerScore = 50;
  score = 150;
  auto board = Open();
  EXPECT_EQ(board->Current(), GuildLeaderboardPanel::Panel::WeeklyLeaderboard);
  auto flags = board->Object()->GetAllBelow<GuildDerbyFlagComponent>();
  ASSERT_EQ(flags.size(), 2u);
  EXPECT_TRUE(flags[0]->Get<Animator>()->IsIn("Claimed"));
  EXPECT_TRUE(flags[1]->Get<Animator>()->IsIn("Waiting"));
  EXPECT_EQ(ThePlayer().PlayerSessionData().LastPlayerScore, 150);
}

TEST_F(BoardsTest, TeamAndPointsStandStillWhileTheRoadMoves) {
  score = 0;
  auto board = Open();
  auto road = board->Object()->GetBelow<ScrollView>();
  auto lane = board->Object()->GetBelow<GuildDerbyTeamComponent>()->Object();
  auto truck = lane->GetBelow<TruckComponent>()->Get<CanvasGroup>();
  auto places = [&] {
    return Vector2{lane->Find("Team")->Position().x, lane->Find("Score")->Position().x};
  };
  Vector2 before = places();
  EXPECT_GT(truck->Alpha(), 0.99f);
  road->SetPlace({1, 1});
  game.Step(2);
  EXPECT_LT(Distance(places(), before), 0.01f);
  EXPECT_EQ(truck->Alpha(), 0);  // gone before the team's plate could cut it
}

TEST_F(BoardsTest, ATappedTeamOpensOnlyOverItsBoard) {
  score = 0;
  auto board = Open();
  auto popup = UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
  auto isShown = [&](const std::function<void()>& meanwhile) {
    Backend().SetDelay(1);
    board->Object()->GetBelow<GuildDerbyTeamComponent>()->OnButtonTruckPressed();
    game.StepSeconds(0.9);
    meanwhile();
    game.StepSeconds(1);
    Backend().SetDelay(0);
    return IsOpen<GuildTeamInfoPopupControllerBasic>();
  };
  EXPECT_TRUE(isShown([] {}));
  UIManager::Instance()->ClosePopupsOfType<GuildTeamInfoPopupControllerBasic>();
  EXPECT_FALSE(isShown([&] { popup->SwitchToChatTab(); }));
  popup->SwitchToLeaderboardTab();
  game.StepSeconds(1);
  EXPECT_FALSE(isShown([&] { popup->OnCancel(); })) << "while the board is on its way out";
}

TEST_F(BoardsTest, ANewWeeksFlagsWaitAlthoughTheLastOnesWereReached) {
  ThePlayer().PlayerSessionData().LastPlayerScore = 250;
  score = 0;
  for (const auto& flag : Open()->Object()->GetAllBelow<GuildDerbyFlagComponent>())
    EXPECT_TRUE(flag->Get<Animator>()->IsIn("Waiting"));
}

TEST_F(BoardsTest, TheOpenPopupTurnsToTheChampionshipToo) {
  score = 150;
  auto board = Open();
  GuildManagerPopupController::Open(GuildTabType::Leaderboard,
                                    GuildLeaderboardPanel::OpenChampionship());
  EXPECT_EQ(board->Current(), GuildLeaderboardPanel::Panel::GlobalLeaderboard);
}

TEST_F(BoardsTest, WithoutAnEventThereIsOnlyTheChampionship) {
  auto board = Open();
  board->WeeklyButtonPressed();
  EXPECT_EQ(board->Current(), GuildLeaderboardPanel::Panel::GlobalLeaderboard);

  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  GlobalEventLeaderboardEntry best;
  best.UserId = "B", best.Name = "Rye Smiles", best.Rank = 1, best.Score = 1250;
  best.TeamData = GlobalTeamData{.SymbolId = "TEAM_BADGE_3"};
  championship->GlobalData = GlobalLeaderboardEventData{{best}};
  Events::Raise(GlobalTeamDataUpdated());
  game.StepSeconds(2);
  ASSERT_EQ(championship->GlobalData->Leaderboard.size(), 2u);  // with the player's own team
}

TEST_F(BoardsTest, LargeScoresAreShort) {
  struct Case {
    int score;
    const char* text;
  } cases[] = {{999, "999"},       {1'000, "1K"},   {1'250, "1.2K"},
               {999'998, "1000K"}, {999'999, "1M"}, {1'000'000'000, "1000000000"}};
  for (const Case& each : cases)
    EXPECT_EQ(GlobalFoodTruckTopPlaceDisplay::GetScoreStringSimplified(each.score), each.text);
}

}  // namespace
