// The orders of a team: which are shown, what they cost and are worth, and how one is filled.

#include "Tests/Scripts/Teams/Events/TeamOrdersTest.h"

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"

namespace {

using testing::ElementsAre;
using testing::Pair;
using testing::UnorderedElementsAre;
using Type = LevelEvent::EventType;

std::vector<std::string> NamesOf(const std::vector<TeamEventTask>& orders) {
  std::vector<std::string> names;
  for (const TeamEventTask& order : orders) names.push_back(order.Name);
  return names;
}

TEST(TeamEventData, ShowsWhatTheTeamHasFilledLeastAndWhatIsHeld) {
  TestGame game;
  game.StartRoot();
  auto completed = [](int place) { return ValueMap{{"taskIndex", place}}; };
  ValueMap reply{{"visibleTasks", 3},
                 {"tasks", Value::List{Order("A"), Order("B"), Order("C"), Order("D", "Mia"),
                                       Order("E"), Order("F")}},
                 {"completedTasks", Value::List{completed(1), completed(0), completed(0),
                                                completed(0), completed(99), completed(-1)}}};
  auto event = TeamEventData::Of(reply);
  EXPECT_THAT(NamesOf(event->AvailableTasks()), ElementsAre("E", "F", "D"));
  EXPECT_THAT(NamesOf(event->InvisibleTasks()), ElementsAre("A", "B", "C"));
  reply["visibleTasks"] = 0;
  EXPECT_TRUE(TeamEventData::Of(reply)->AvailableTasks().empty());
}

TEST(TeamEventConfig, AnOrderInTimeIsWorthMore) {
  TeamEventConfig event;
  event.Objectives["LEVEL_WIN"].Points = 10;
  TeamEventTask order;
  order.Objectives = {{"LEVEL_WIN", 3}, {"UNKNOWN", 50}};
  EXPECT_EQ(TeamEventConfigExtensions::GetTaskObjectivePoints(event, order), 30);
  order.TimeLimitSeconds = 600;
  EXPECT_EQ(TeamEventConfigExtensions::GetTaskObjectivePoints(event, order), 30);
  event.TimedTaskMultiplier = 2;
  EXPECT_EQ(TeamEventConfigExtensions::GetTaskObjectivePoints(event, order), 60);
}

TEST_F(TeamOrdersTest, CountWonLevelsAndNothingOfLostOnes) {
  Hold({{"LEVEL_WIN", 2}, {"COLLECTIBLE_PIECE", 3}, {"MATCH_FOUR_PIECE", 9}});
  auto collect = [] {
    for (const char* piece :
         {"COLOSSAL_COLLECTIBLE_PIECE", "COLLECTIBLE_PIECE", "CLIMBING_COLLECTIBLE_PIECE",
          "COLLECTIBLE_PIECE", "MATCH_FOUR_PIECE"})
      Events::Raise(CollectEvent{.Name = piece});
    Events::Raise(LevelEvent::OfPlacedBonus(BoardPieceType::HMatchFour));
  };
  Play(Type::Start);
  collect();
  EXPECT_THAT(Orders().GetItemsLost(),
              UnorderedElementsAre(Pair("COLLECTIBLE_PIECE", 3), Pair("MATCH_FOUR_PIECE", 1)));
  Play(Type::Quit);
  EXPECT_TRUE(Progress().empty());
  Win(collect);
  EXPECT_THAT(Progress(), UnorderedElementsAre(Pair("LEVEL_WIN", 1), Pair("COLLECTIBLE_PIECE", 3),
                                               Pair("MATCH_FOUR_PIECE", 1)));
  EXPECT_EQ(Orders().GetUndisplayedProgress("COLLECTIBLE_PIECE"), 4);
  EXPECT_EQ(Orders().GetUndisplayedProgress("COLLECTIBLE_PIECE"), 0);
}

TEST_F(TeamOrdersTest, CountCoinsLivesAndQuestsToo) {
  Hold({{"HARD_CURRENCY", 100}, {"LIVES_SENT", 2}, {"QUESTS_COMPLETED", 1}});
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 30);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", -10);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 20);
  Events::Raise(LivesSentEvent());
  Events::Raise(QuestCompletedEvent{});
  EXPECT_THAT(Progress(), UnorderedElementsAre(Pair("HARD_CURRENCY", 50), Pair("LIVES_SENT", 1),
                                               Pair("QUESTS_COMPLETED", 1)));
  EXPECT_EQ(Orders().GetUndisplayedProgress("HARD_CURRENCY"), 50);
  EXPECT_EQ(Orders().GetUndisplayedProgress("LIVES_SENT"), 1);
}

TEST_F(TeamOrdersTest, LoseTheirProgressWithTheirTime) {
  Hold({{"LEVEL_WIN", 2}}, Now() + 10 * Minute);
  Win();
  Pass(9 * Minute);
  EXPECT_EQ(Progress().size(), 1);
  Pass(2 * Minute);
  EXPECT_TRUE(Progress().empty());
  Win();
  EXPECT_TRUE(Progress().empty());
}

TEST_F(TeamOrdersTest, StayFilledWhenTurningInFails) {
  Hold({{"LEVEL_WIN", 1}});
  Win();
  ASSERT_TRUE(Orders().IsTaskComplete(Orders().GetTeamEventTask()));
  EXPECT_TRUE(Orders().GetIncompleteTaskObjectives().empty());
  Value answer = ValueMap{{"errorCode", "task_expired"}};
  Backend().Functions().Replace("teamEventUpdateTaskProgress", [&](const ValueMap& sent) {
    EXPECT_EQ(sent.Find("taskIndex")->ToInt(), 0);
    EXPECT_EQ(sent.Find("currentProgress")->ToText(), R"({"LEVEL_WIN":1})");
    return FunctionReply{StatusCode::Ok, answer};
  });
  auto turnIn = [&] { return Await([&](auto done) { Orders().CompleteTask(done); }); };
  EXPECT_FALSE(turnIn());
  EXPECT_EQ(Progress().size(), 1);
  game.Step(5);  // fetches the event again
  held = Order("Order_Toast");
  answer = Record();
  EXPECT_TRUE(turnIn());
  EXPECT_TRUE(Progress().empty());
}

TEST_F(TeamOrdersTest, GoOnFromTheDevicesCopyWithoutTheNetwork) {
  Hold({{"LEVEL_WIN", 2}});
  Orders().SetEventConfigs({}, {});  // as a start does
  Win();
  EXPECT_THAT(Progress(), ElementsAre(Pair("LEVEL_WIN", 1)));
  Teams().ParseTeamEventData({});
  EXPECT_FALSE(Orders().CurrentEvent());
  Events::Raise(LevelSuccessEvent{});
  EXPECT_FALSE(Orders().CurrentEvent()) << "a win has brought the old event back";
}

TEST_F(TeamOrdersTest, CostTheirCoinsOnlyWhenTheyAreClaimed) {
  held = Order("Order_Toast", "", {{"LEVEL_WIN", 2}});
  ValueMap event = Record();
  event["paidTaskCosts"] = Value::List{100, 200};
  Teams().ParseTeamEventData(event);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 150);
  Value answer = ValueMap{{"errorCode", "already_claimed"}};
  int calls = 0;
  Backend().Functions().Replace("teamEventClaimTask", [&](const ValueMap&) {
    ++calls;
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 150);
    return FunctionReply{StatusCode::Ok, answer};
  });
  auto claim = [&](int place) {
    ClaimTaskRequest request;
    request.taskIndex = place;
    request.extraCostPaid = true;
    return Await([&](auto done) { Teams().ClaimTask(request, done); });
  };
  EXPECT_FALSE(claim(0));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 150);
  Teams().ParseTeamEventData(event);
  EXPECT_FALSE(claim(1)) << "there is no such order";
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", -100);
  EXPECT_FALSE(claim(0)) << "the player cannot pay";
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 50);
  EXPECT_EQ(calls, 1);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 100);
  held = Order("Order_Toast", UserId(), {{"LEVEL_WIN", 2}});
  answer = Record();
  EXPECT_TRUE(claim(0));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 50);
}

TEST_F(TeamOrdersTest, CostTheirCoinsOnceThoughTheAnswerWasLost) {
  held = Order("Order_Toast", "", {{"LEVEL_WIN", 2}});
  more["paidTaskCosts"] = Value::List{100, 200};
  Tell();
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 250);
  Backend().Functions().Replace("teamEventClaimTask", [&](const ValueMap&) {
    held = Order("Order_Toast", UserId(), {{"LEVEL_WIN", 2}});
    return FunctionReply{StatusCode::Unavailable};
  });
  ClaimTaskRequest request;
  request.taskIndex = 0;
  request.extraCostPaid = true;
  EXPECT_FALSE(Await([&](auto done) { Teams().ClaimTask(request, done); }));
  EXPECT_TRUE(game.StepUntil([] { return ThePlayer().HardCurrencyBalance() == 150; }));
  Tell();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 150);

  // A look from before the purchase does not know of it.
  held = Order("Order_Toast", "", {{"LEVEL_WIN", 2}});
  Tell();
  Backend().SetDelay(1.5);
  Teams().GetTeamEventData();
  game.Step(5);
  Backend().SetDelay(1);
  EXPECT_FALSE(Await([&](auto done) { Teams().ClaimTask(request, done); }));
  game.StepSeconds(4);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 50);
}

TEST_F(TeamOrdersTest, AStartTellsOfATeamJoinedElsewhereAndOfItsEvent) {
  Backend().Functions().Replace("turboStart", [this](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, ValueMap{{"team", ValueMap{{"teamId", "New"}}},
                                                  {"teamEventConfig", Record()}}};
  });
  for (bool isEventKnown : {false, true}) {
    Teams().ParseTeamData({{"teamId", "Old"}}, true);
    game.Step();
    Backend().SetDelay(1);
    TurboStartData::Refresh();
    game.Step();
    Backend().SetDelay(0);
    if (isEventKnown) Teams().GetTeamEventData();
    game.StepSeconds(2);
    EXPECT_EQ(Teams().TeamId(), "New");
    EXPECT_TRUE(Teams().TeamEventData()) << isEventKnown;
  }
}

}  // namespace
