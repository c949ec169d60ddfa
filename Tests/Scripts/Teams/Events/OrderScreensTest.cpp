// What shows the team's orders: the card and the notice on the map, the panel, and the popup of a
// filled order.

#include <gmock/gmock.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Content/Template.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Teams/Boards/GuildDerbyFlagComponent.h"
#include "Scripts/Teams/Boards/GuildDerbyTeamComponent.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"
#include "Scripts/Teams/Orders/GuildOrderListComponent.h"
#include "Scripts/Teams/Orders/GuildPersonalLogListComponent.h"
#include "Scripts/Teams/Orders/GuildSuggestedOrder.h"
#include "Scripts/Teams/Orders/OrderSign.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Tests/Scripts/Teams/Events/TeamOrdersTest.h"

namespace {

class OrderScreensTest : public TeamOrdersTest {
 protected:
  std::vector<std::string> KnownLessons() const override { return {"FTUE_Team_Unlock"}; }
  /// The command that the queue waits for.
  static std::string Running() {
    const CommandQueue& queue = CommandQueue::Instance();
    return queue.IsExecuting() ? queue.CurrentCommand()->ClassName() : "";
  }
  static int CallsOf(const std::string& function, const std::function<void()>& meanwhile) {
    auto calls = std::make_shared<int>(0);
    Backend().Functions().Called.Add(
        [=](const FunctionCall& call) { *calls += call.Name == function; });
    meanwhile();
    return *calls;
  }
  void OpenTeam(GuildTabType tab) {
    GuildManagerPopupController::Open(tab);
    ASSERT_TRUE(game.StepUntil([] { return Team() != nullptr; }));
  }
  static Ref<GuildManagerPopupController> Team() {
    return UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
  }
};

TEST_F(OrderScreensTest, AnOfferHoldsTheQueueOnlyWhileItStands) {
  more = {{"visibleTasks", 0}};
  held = Order("Order_Toast", "", {{"LEVEL_WIN", 1}});
  Tell();
  Heard<CommandCompleteEvent> completed;
  auto ends = [&] {
    return game.StepUntil([&] {
      return std::ranges::any_of(completed.events, [](const CommandCompleteEvent& event) {
        return event.CompletedCommand->ClassName() == "SuggestOrderCommand";
      });
    });
  };
  auto offer = [&] {
    CommandQueue& queue = CommandQueue::Instance();
    queue.FlushCommandQueue();  // drops all other commands
    queue.ResetCommandsExecutedThisMapLoad();
    completed.events.clear();
    TeamEventCommands::Queue(TeamEventCommands::SuggestOrderCommand());
  };
  offer();
  EXPECT_FALSE(ends());
  ASSERT_EQ(Running(), "SuggestOrderCommand");
  Ref<SceneObject> card = World::FindAny<GuildSuggestedOrder>()->Object();
  card->SetActive(false);
  EXPECT_TRUE(ends());
  offer();
  EXPECT_TRUE(ends()) << "nobody answers without a card";
  card->SetActive(true);
  more["completedTasks"] = Value::List{ValueMap{{"claimedByUserId", UserId()}, {"taskIndex", 0}}};
  Tell();
  offer();
  EXPECT_TRUE(ends()) << "the player has filled all there are";
}

TEST_F(OrderScreensTest, TheNoticeCallsOnlyWhoHoldsNoOrder) {
  auto sign = Templates::Make<OrderSign>("OrderSign", UIManager::Instance()->Object());
  auto isCalling = [&] {
    sign->Show();
    return sign->Object()->GetBelow<Animator>(true)->GetBool("active");
  };
  held = Order("Order_Toast");
  Tell();
  EXPECT_TRUE(isCalling());
  Hold({{"UNKNOWN", 3}});  // worth nothing
  EXPECT_FALSE(isCalling());
  EXPECT_NEAR(sign->Object()->Find("Progress/Bar/Fill")->Get<Image>()->FillAmount(), 0, 0.1);
}

TEST_F(OrderScreensTest, AnUpdateWhileSlipsAreMadeIsShownOnce) {
  held = Order("A");
  Tell();
  OpenTeam(GuildTabType::Order);
  auto done = [&](int order) {
    return ValueMap{{"claimedByUserId", UserId()}, {"taskIndex", order}};
  };
  for (int orders : {2, 4, 3}) {
    more["tasks"] = Value::List();
    more["completedTasks"] = Value::List();
    for (int i = 0; i < orders; ++i) {
      more["tasks"].Items().push_back(Order(std::string(1, static_cast<char>('A' + i))));
      more["completedTasks"].Items().push_back(done(i));
    }
    Tell();
    game.Step();
  }
  game.StepSeconds(3);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildOrderListComponent>().size(), 3u);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildPersonalLogListComponent>().size(), 3u);
}

TEST_F(OrderScreensTest, WhatTheGameDoesNotKnowSpoilsOnlyItself) {
  ValueMap odd = Order("A", "", {{"UNKNOWN", 3}});
  odd["icon"] = "Icn_Unknown";
  auto done = [](int order) {
    return ValueMap{{"claimedByUserId", UserId()}, {"taskIndex", order}};
  };
  more = {{"tasks", Value::List{odd, Order("B")}},
          {"completedTasks", Value::List{done(99), done(1)}},
          {"rewardsByThreshold", ValueMap{{"UNKNOWN", 100}}},
          {"leaderboard", Value::List{ValueMap{{"userId", "Rye"}, {"rank", 1}, {"score", 5}},
                                      ValueMap{{"userId", Teams().TeamId()}, {"rank", 2}}}}};
  Tell();
  OpenTeam(GuildTabType::Order);
  game.StepSeconds(3);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildOrderListComponent>().size(), 2u);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildPersonalLogListComponent>().size(), 1u);
  EXPECT_EQ(Logged("Icn_Unknown is missing"), 1);
  Team()->SwitchTabs(GuildTabType::Leaderboard);
  game.StepSeconds(3);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildDerbyTeamComponent>().size(), 2u);
  EXPECT_EQ(Team()->Object()->GetAllBelow<GuildDerbyFlagComponent>().size(), 1u);
}

TEST_F(OrderScreensTest, AnUnclearDeliveryIsAskedForEverMoreSeldom) {
  Hold({{"LEVEL_WIN", 1}});
  OpenTeam(GuildTabType::Order);
  game.StepSeconds(1);
  Teams().TeamEventData()->ReleaseActiveTask();
  Backend().Functions().Refuse("teamEventGetData", StatusCode::Unavailable);
  int calls = CallsOf("teamEventGetData", [&] { game.StepSeconds(60); });
  EXPECT_GT(calls, 1);
  EXPECT_LT(calls, 5);
}

TEST_F(OrderScreensTest, AnOrderIsSentOnceThoughASceneChangeClosesItsPopup) {
  Hold({{"LEVEL_WIN", 1}});
  OpenTeam(GuildTabType::Chat);
  game.StepSeconds(1);
  Win();
  game.StepSeconds(3);
  Backend().SetDelay(2);
  EXPECT_EQ(CallsOf("teamEventUpdateTaskProgress",
                    [&] {
                      finger.Tap("Deliver");
                      Events::Raise(TransitionScreenInEvent());
                      game.StepSeconds(1);
                    }),
            1);
  EXPECT_FALSE(IsOpen<GuildOrderCompletePopupController>());
}

TEST_F(OrderScreensTest, AFilledOrderClosesTheTeamPopupAndStaysUntilItIsTurnedIn) {
  Hold({{"LEVEL_WIN", 1}});
  OpenTeam(GuildTabType::Chat);
  game.StepSeconds(1);
  Win();
  game.StepSeconds(3);
  EXPECT_FALSE(Team());
  ASSERT_TRUE(IsOpen<GuildOrderCompletePopupController>());
  EXPECT_EQ(Running(), "OpenGuildOrderCompletePopup");
  held = Order("Order_Toast");
  Backend().Functions().Replace("teamEventUpdateTaskProgress", [this](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, Record()};
  });
  finger.Tap("Deliver");
  game.StepSeconds(3);
  ASSERT_TRUE(Team());
  ASSERT_EQ(Running(), "OpenGuildOrderCompletePopup");
  bool hasGone = false;
  CommandQueue::Instance().CurrentCommand()->OnCommandComplete(
      [&] { hasGone = !World::FindAny<GuildManagerPopupController>(); });
  Team()->OnCancel();
  game.StepSeconds(2);
  EXPECT_NE(Running(), "OpenGuildOrderCompletePopup");
  EXPECT_TRUE(hasGone) << "it would show the map's display during the next command's scene";
}

TEST_F(OrderScreensTest, TheNextStartTellsOfAFilledOrderWhileItCanBeTurnedIn) {
  auto isToldAtStart = [this] {
    PlayerEventData::GetEventData("Week 7").progress = {{"LEVEL_WIN", 1}};
    CommandQueue::Instance().FlushCommandQueue();  // drops the event's own scenes
    Events::Raise(StartupCompleteEvent());
    game.StepSeconds(4);
    return IsOpen<GuildOrderCompletePopupController>();
  };
  Hold({{"LEVEL_WIN", 1}}, Now() - 1);
  EXPECT_FALSE(isToldAtStart()) << "its time is up";
  held = Order("Order_Toast", "", {{"LEVEL_WIN", 1}});
  Tell();
  EXPECT_FALSE(isToldAtStart()) << "another device has turned it in";
  Hold({{"LEVEL_WIN", 1}});
  EXPECT_TRUE(isToldAtStart());
}

TEST_F(OrderScreensTest, WhoDeliversTooLateIsToldSoAndKeepsTheTeamPopup) {
  Hold({{"LEVEL_WIN", 1}});
  Win();
  ASSERT_TRUE(game.StepUntil([this] { return IsOpen<GuildOrderCompletePopupController>(); }));
  game.StepSeconds(1);
  Backend().Functions().Replace("teamEventUpdateTaskProgress", [](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, ValueMap{{"errorCode", "task_expired"}}};
  });
  Backend().Functions().Refuse("teamEventGetData", StatusCode::Unavailable, 1);
  finger.Tap("Deliver");
  game.StepSeconds(3);
  ASSERT_TRUE(Team()) << "though the service has no record any more";
  EXPECT_EQ(finger.Read("SystemMessage"), "The time for this order is up.");
  EXPECT_TRUE(Team()->FindPanel("GuildOrdersPanel")->IsActive()) << "the popup has fetched it";
}

}  // namespace
