#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Key;

class PlayerEventManagerTest : public PlayerTest {
 protected:
  static constexpr std::int64_t Week = 7 * 24 * Hour;

  static void Serve(Value::List events, const std::string& hash) {
    Value record = ParseJson(R"({"economyHash": "e", "gameDataHash": "g"})");
    record["eventHash"] = hash;
    record["events"] = ValueMap{{"progressEventConfig", std::move(events)}};
    Backend().Cloud().SetStartupRecord(record);
  }
  static PlayerEventManager& Hub() { return *PlayerEventManager::Instance(); }
  template <class Manager>
  static std::string Current() {
    auto event = PlayerEventManager::Get<Manager>()->CurrentEvent();
    return event ? event->Id : "";
  }
  static Value Event(const std::string& id, std::int64_t hoursLeft = 1) {
    return ValueMap{{"Id", id}, {"StartTimeUtc", 0}, {"EndTimeUtc", Now() + hoursLeft * Hour}};
  }
  static void Switch(FeatureGates::FeatureType feature, bool isOn) {
    FeatureGates::Instance().SetFeatureEnabled(feature, isOn);
  }
};

TEST_F(PlayerEventManagerTest, OverridesServeOneIntake) {
  const Value events = ValueMap{{"progressEventConfig", Value::List{Event("A"), Event("B")}}};
  Hub().SetEventOverrides("progresseventconfig", R"([{"id": "A", "EventVariant": 1}])");
  Hub().SetEventOverrides("progresseventconfig", R"([{"id": "A", "UnlockLevelId": 0}])");
  Hub().OnEventConfigFetched(events);
  EXPECT_EQ(PlayerEventManager::Get<ProgressEventManager>()->CurrentEvent()->EventVariant, 1);
  Hub().OnEventConfigFetched(events);
  EXPECT_EQ(PlayerEventManager::Get<ProgressEventManager>()->CurrentEvent()->EventVariant, 0);

  Hub().SetEventOverrides("progresseventconfig", R"([{"id": "A", "EventVariant": 1}])");
  Hub().SetEventOverrides("progresseventconfig", "");
  Hub().OnEventConfigFetched(events);
  EXPECT_EQ(PlayerEventManager::Get<ProgressEventManager>()->CurrentEvent()->EventVariant, 0);
}

TEST_F(PlayerEventManagerTest, ARemoteOverrideFindsItsFamilyAndABadOneIsLogged) {
  SetRemote("eventOverride_HotStreakEventConfig ", R"([{"id": "A", "EventVariant": 1}])");
  SetRemote("eventOverride_progressEventConfig", R"({"id": "A"})");
  EXPECT_GE(Logged("EventConfigOverrides failed"), 1);
  auto variant = [] {
    Hub().OnEventConfigFetched(ValueMap{{"hotStreakEventConfig", Value::List{Event("A")}}});
    return PlayerEventManager::Get<HotStreakEventManager>()->CurrentEvent()->EventVariant;
  };
  EXPECT_EQ(variant(), 1);
  SetRemote("gameboard_speed", "");
  SetRemote("eventOverride_HotStreakEventConfig ", "");
  EXPECT_EQ(variant(), 0) << "it was taken back before it could serve";
}

TEST_F(PlayerEventManagerTest, AFamilyThatCannotReadItsEventsCostsOnlyItself) {
  Value broken = Event("Broken");
  broken["Tiers"] = ParseJson(R"([{"BoostersMap": {"X_BREAKER": 1, "x_breaker": 2}}])");
  Hub().OnEventConfigFetched(ValueMap{{"hotStreakEventConfig", Value::List{broken}},
                                      {"firstTryTreasuresEventConfig", Value::List{Event("A")}}});
  EXPECT_EQ(Logged("HotStreakEventManager SetEventConfigs error"), 1);
  EXPECT_EQ(Current<FirstTryTreasuresEventManager>(), "A");
}

TEST_F(PlayerEventManagerTest, ForgetsWhatNoEventHasNeededForAWeek) {
  for (const char* id : {"Running", "Coming", "OfSwitchedOff", "Ended", "Unknown"})
    PlayerEventData::GetEventData(id, true);
  Switch(FeatureGates::FeatureType::HOT_STREAK_EVENT, false);
  auto take = [&] {
    Value coming = Event("Coming", 9);
    coming["StartTimeUtc"] = Now() + 8 * Hour;
    Hub().OnEventConfigFetched(
        ValueMap{{"progressEventConfig", Value::List{Event("Running"), coming, Event("Ended", -1)}},
                 {"hotStreakEventConfig", Value::List{Event("OfSwitchedOff")}}});
    game.Step(2);
  };
  take();
  Clock::Pass((Week - Hour) / 1000.0);
  take();
  EXPECT_EQ(PlayerRecord().activeEvents.size(), 5u);
  Clock::Pass(Hour / 1000.0);
  take();
  EXPECT_THAT(PlayerRecord().activeEvents,
              ElementsAre(Key("Coming"), Key("OfSwitchedOff"), Key("Running")));
}

TEST_F(PlayerEventManagerTest, StartsOnAWrongDateCostNothingAndLeaveNothingBehind) {
  const std::int64_t today = Clock::Utc();
  const Value running = Event("Running", 30 * 24);
  auto start = [&](std::int64_t time) {
    Clock::SetUtc(time);
    bool isRight = time >= today && time < today + 30 * 24 * Hour;
    Hub().OnEventConfigFetched(
        ValueMap{{"progressEventConfig", isRight ? Value::List{running} : Value::List()}});
    game.Step(2);
  };
  PlayerEventData::GetEventData("Running", true).maxEventLevel = 3;
  PlayerEventData::GetEventData("Ended", true);
  for (std::int64_t wrong : {Hour, today - 52 * Week, today + 52 * Week}) {
    start(wrong);
    start(wrong + 2 * Hour);
    start(today);
    EXPECT_EQ(PlayerEventData::GetEventData("Running").maxEventLevel, 3) << wrong;
  }
  start(today + Week);
  EXPECT_THAT(PlayerRecord().activeEvents, ElementsAre(Key("Running")));
}

TEST_F(PlayerEventManagerTest, AnOutdatedCacheForgetsNothingOfAnEventJoinedElsewhere) {
  auto start = [&](Value::List events, const char* hash) {
    Serve(std::move(events), hash);
    EXPECT_TRUE(Await([](auto done) { ThePlayer().LoadGameStartupData(done); }));
    game.StepSeconds(2);
  };
  start({Event("Known")}, "1");
  PlayerEventData::GetEventData("OfOtherDevice", true).maxEventLevel = 3;
  start({Event("OfOtherDevice")}, "2");
  EXPECT_EQ(PlayerEventData::GetEventData("OfOtherDevice").maxEventLevel, 3);
  EXPECT_EQ(Current<ProgressEventManager>(), "OfOtherDevice");
  start({}, "3");
  Clock::Pass(Week / 1000.0);
  start({}, "4");
  EXPECT_THAT(PlayerRecord().activeEvents, IsEmpty());
}

TEST_F(PlayerEventManagerTest, NothingEndsBeforeTheBackEndHasAnsweredAStart) {
  auto start = [&] {
    PlayerEventManager::Get<ProgressEventManager>()->ResetCurrentEvent();
    EXPECT_TRUE(Await([](auto done) { ThePlayer().LoadGameStartupData(done); }));
  };
  for (bool isLengthened : {true, false}) {
    SCOPED_TRACE(isLengthened);
    std::string id = isLengthened ? "Long" : "Short";
    Serve({Event(id)}, id);
    start();
    game.StepSeconds(2);
    ASSERT_EQ(Current<ProgressEventManager>(), id);
    PlayerEventData::GetEventData(id, true).maxEventLevel = 3;

    if (isLengthened) Serve({Event(id, 9)}, "later");
    Backend().SetDelay(3);
    PlayerEventManager::Get<ProgressEventManager>()->ResetCurrentEvent();
    Clock::Pass(2 * 3600);
    start();
    game.StepSeconds(1);
    EXPECT_EQ(Current<ProgressEventManager>(), id);
    EXPECT_EQ(PlayerEventManager::Get<ProgressEventManager>()->GetCurrentEventLevel(), 3);
    ASSERT_TRUE(game.StepUntil([] { return !StartupAnswer::IsAwaited(); }));
    game.StepSeconds(1);
    EXPECT_EQ(Current<ProgressEventManager>(), isLengthened ? id : "");
    Backend().SetDelay(0);
  }
  start();
  EXPECT_EQ(Current<ProgressEventManager>(), "") << "its end has been seen";

  Serve({Event("Watched")}, "watched");
  start();
  game.StepSeconds(2);
  ASSERT_EQ(Current<ProgressEventManager>(), "Watched");
  PlayerEventData::GetEventData("Watched", true);
  Clock::Pass(2 * 3600);
  game.StepSeconds(2);
  EXPECT_EQ(Current<ProgressEventManager>(), "");
  Backend().SetDelay(3);
  start();
  EXPECT_EQ(Current<ProgressEventManager>(), "") << "the player was there when it ended";
}

/// After a start with the clock ahead, the player goes on without the network.
TEST_F(PlayerEventManagerTest, AnEventThatGoesOnAfterAWrongDateEndsLikeAnyOther) {
  const std::int64_t today = Clock::Utc();
  auto start = [&](std::int64_t time) {
    Clock::SetUtc(time);
    PlayerEventManager::Get<ProgressEventManager>()->ResetCurrentEvent();
    EXPECT_TRUE(Await([](auto done) { ThePlayer().LoadGameStartupData(done); }));
    game.StepSeconds(1);
  };
  Serve({Event("Running", 48)}, "1");
  start(today);
  start(today + 52 * Week);
  ASSERT_EQ(Current<ProgressEventManager>(), "");
  GoOffline();
  start(today + Hour);
  ASSERT_EQ(Current<ProgressEventManager>(), "Running");
  Backend().SetOffline(false);
  GameManager::Instance()->SetOffline(false);
  Backend().SetDelay(3);
  start(today + 50 * Hour);
  EXPECT_EQ(Current<ProgressEventManager>(), "Running") << "it may have been lengthened";
}

TEST_F(PlayerEventManagerTest, AnErrorNamesAnEventWhosePrizeNobodyCanReach) {
  auto mine = [](const char* levels) {
    Value event = Event("Mine");
    event["LevelIds"] = ParseJson(levels);
    event["RewardBundleId"] = ValueMap{{"1", "A"}, {"3", "B"}};
    Hub().OnEventConfigFetched(ValueMap{{"tenLayerLadderEventConfig", Value::List{event}}});
  };
  mine("[21, 22, 23]");
  EXPECT_EQ(Logged("Mine has a prize"), 0);
  mine("[21, 22]");
  EXPECT_EQ(Logged("Mine has a prize for level 3, but only 2 levels"), 1);
}

TEST_F(PlayerEventManagerTest, InAYearOfTheCalendarSavedDataDoesNotPileUp) {
  std::size_t most = 0;
  for (int week = 0; week < 52; ++week) {
    const Value events = Backend().Cloud().Schedule().Events(Now());
    Hub().OnEventConfigFetched(events);
    for (const auto& [family, listed] : events.Entries()) {
      for (const Value& event : listed.Items()) {
        if (event["StartTimeUtc"].ToLong() <= Now() && Now() < event["EndTimeUtc"].ToLong())
          PlayerEventData::GetEventData(event["Id"].ToText(), true);
      }
    }
    most = std::max(most, PlayerRecord().activeEvents.size());
    Clock::Pass(Week / 1000.0);
    game.Step();
  }
  EXPECT_GT(most, 0u);
  EXPECT_LE(most, 13u);
}

TEST_F(PlayerEventManagerTest, ASceneEndsAnEventBelowTheHubAndLetsTheRestFollow) {
  using enum CommandQueue::CommandType;
  int ended = 0;
  std::vector<Owner<AbstractCommand>> following;
  following.push_back(
      Make<CommonSequenceCommand>(Asset<Template>("TestScene"), [&] { ended += 10; }, FTUE));
  ContentFiles::Add(
      "scene", {{"Templates/Event_CupcakeRun_End.json", "{}"}, {"Templates/TestScene.json", "{}"}});
  Hub().InitEventSequence(
      LiveOpsEventType::League, LiveOpsEventSequenceType::End, LIVE_OPS_EVENT_START,
      [&] { ++ended; }, std::move(following));
  ASSERT_TRUE(game.StepUntil([] { return !Hub().Object()->Children().empty(); }));
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete,
                                    .Sequence = "Event_CupcakeRun_End"});
  EXPECT_EQ(ended, 1);
  Hub().InitEventSequence(LiveOpsEventType::Unlimited, LiveOpsEventSequenceType::End);
  EXPECT_EQ(Logged("Sequence not found: Unlimited"), 1);
  Events::Raise(ApplicationRestartEvent());
  EXPECT_THAT(Hub().Object()->Children(), IsEmpty());
}

TEST_F(PlayerEventManagerTest, WithoutEventsNothingIsTakenIn) {
  Switch(FeatureGates::FeatureType::EVENTS, false);
  Hub().OnEventConfigFetched(ValueMap{{"progressEventConfig", Value::List{Event("A")}}});
  EXPECT_EQ(Current<ProgressEventManager>(), "");
}

}  // namespace
