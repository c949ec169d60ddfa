#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

struct MedalPlan {
  int gold = 0, silver = 0;
  RECORD(gold, silver)
};
struct MarketEventConfig : BaseEventConfig {
  int Wins = 2;
  MedalPlan Medals;
  RECORD_OF(BaseEventConfig, Wins, Medals)
};

/// Complete after a number of won levels.
class MarketEventManager : public BaseEventManager<MarketEventConfig> {
 public:
  MarketEventManager()
      : BaseEventManager(EventTraitsOf<MarketEventConfig>(
            {.configKey = "marketEventConfig",
             .feature = FeatureGates::FeatureType::PROGRESS_EVENT})) {}

  Owner<AbstractCommand> invitation;
  int begun = 0, completed = 0, ended = 0;
  bool hasStall = true;

  bool IsPlayerEligible(const EventConfig& event) const override {
    return hasStall && BaseEventManager::IsPlayerEligible(event);
  }

 protected:
  bool IsEventComplete(const EventConfig& event) const override {
    return PlayerEventData::IsInitialized(event->Id) &&
           PlayerEventData::GetEventData(event->Id).maxEventLevel >= Typed(event)->Wins;
  }
  void OnEventLevelComplete(int, int) override {
    ++PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel;
  }
  void OnEventActive() override {
    ++begun;
    invitation =
        Make<CommonSequenceCommand>(Asset<Template>(), nullptr, CommandQueue::CommandType::FTUE);
    Announce(invitation.Get());
    BaseEventManager::OnEventActive();
  }
  void OnEventComplete() override {
    ++completed;
    BaseEventManager::OnEventComplete();
  }
  void OnEventExpired() override {
    ended += CurrentEvent()->IsExpired() && PlayerEventData::IsInitialized(CurrentEvent()->Id);
    BaseEventManager::OnEventExpired();
  }
};

namespace {

class EventFamilyTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    market = Make<MarketEventManager>();
    PlayerRecord().maxLevelId = 30;
  }
  /// An event from `start` to `end`, in hours from now.
  static Value Event(const std::string& id, double start, double end, ValueMap more = {}) {
    more["Id"] = id;
    more["StartTimeUtc"] = Now() + static_cast<std::int64_t>(start * Hour);
    more["EndTimeUtc"] = Now() + static_cast<std::int64_t>(end * Hour);
    return more;
  }
  void Take(Value::List events, const std::string& overrides = "[]") {
    std::vector<ValueMap> changes;
    for (const Value& change : ParseJson(overrides).Items()) changes.push_back(change.Entries());
    market->SetEventConfigs({{"marketEventConfig", std::move(events)}}, changes);
  }
  void PassHours(double hours) {
    Pass(static_cast<std::int64_t>(hours * Hour));
    game.StepSeconds(1);
  }
  void Win(int level) {
    PlayerRecord().maxLevelId = std::max(PlayerRecord().maxLevelId, level);
    ThePlayer().LastPlayedLevel().LevelId = level;
    Events::Raise(LevelSuccessEvent{.levelId = level});
  }
  /// "Spring active 1": the current event, its state for the player, and the player's wins.
  std::string State() const {
    if (!market->CurrentEvent()) return "none";
    std::string state = market->CurrentEvent()->Id;
    if (market->IsPreviewActive()) state += " preview";
    if (market->IsEventActive()) state += " active";
    if (market->HasPlayerCompletedEvent()) state += " complete";
    if (market->CurrentEvent()->IsExpired()) state += " ended";
    return state + " " + std::to_string(market->GetCurrentEventLevel());
  }

  Owner<MarketEventManager> market;
};

TEST_F(EventFamilyTest, TheClockLeadsFromOneEventToTheNext) {
  Take({Event("Summer", 5, 7, {{"EventDataLifetime", 2 * Hour}}), Event("Spring", 1, 3)});
  EXPECT_EQ(State(), "none");
  EXPECT_EQ(market->NextEvent()->Id, "Spring");
  PassHours(1);
  EXPECT_EQ(State(), "Spring active 0");
  Win(7);
  EXPECT_EQ(State(), "Spring active 1");
  PassHours(2.1);
  EXPECT_EQ(State(), "none") << "its results are not kept";
  EXPECT_TRUE(market->invitation->IsExpired());
  PassHours(2);
  EXPECT_EQ(State(), "Summer active 0");
  PassHours(2);
  EXPECT_EQ(State(), "Summer ended 0");
  Take({Event("Autumn", 1, 2), Event("Summer", -2, -0.1, {{"EventDataLifetime", 2 * Hour}})});
  EXPECT_EQ(State(), "Summer ended 0");
  PassHours(1);
  EXPECT_EQ(State(), "Autumn active 0");
  EXPECT_EQ(market->begun, 3);
}

TEST_F(EventFamilyTest, OfSeveralThatBeginTogetherTheNextOneIsForThePlayer) {
  Take({Event("For beginners", 1, 3, {{"MaxUnlockLevelId", 30}}),
        Event("For them", 1, 3, {{"UnlockLevelId", 30}})});
  EXPECT_EQ(market->NextEvent()->Id, "For them");
}

TEST_F(EventFamilyTest, WhatANewListHasEndedEndsAsIfItsTimeHadCome) {
  for (bool isListed : {true, false}) {
    SCOPED_TRACE(isListed);
    Take({Event("Spring", -1, 3), Event("Summer", 5, 7)});
    std::shared_ptr<const MarketEventConfig> shown = market->CurrentEvent();
    Take(isListed ? Value::List{Event("Spring", -1, -0.1), Event("Summer", 5, 7)}
                  : Value::List{Event("Summer", 5, 7)});
    EXPECT_EQ(State(), "none");
    EXPECT_EQ(market->ended, isListed ? 1 : 2);
    EXPECT_TRUE(shown->IsExpired()) << "a popup may still show it";
    EXPECT_EQ(market->NextEvent()->Id, "Summer");
  }
  Take({Event("Spring", -1, 3)});
  EXPECT_EQ(State(), "Spring active 0") << "the makers have thought better of it";
}

TEST_F(EventFamilyTest, AWinUnlocksAnEventAndOnlyFurtherOnesCount) {
  Take({Event("Spring", -1, 3, {{"PreviewLevelId", 30}, {"UnlockLevelId", 32}})});
  EXPECT_EQ(State(), "Spring preview 0");
  Win(31);
  EXPECT_EQ(State(), "Spring preview 0");
  Win(32);
  EXPECT_EQ(State(), "Spring active 0");
  Win(33);
  EXPECT_EQ(State(), "Spring active 1");
  ThePlayer().LastPlayedLevel().LevelId = 1;
  Events::Raise(LevelSuccessEvent{.levelId = 34});
  EXPECT_EQ(Logged("[MarketEventManager] OnLevelSuccessEvent Unexpected level: 34"), 1);
  Win(34);
  Win(35);
  EXPECT_EQ(State(), "Spring active complete 2");
  EXPECT_EQ(market->completed, 1);
  PassHours(3);
  EXPECT_EQ(market->ended, 1);
}

TEST_F(EventFamilyTest, APreviewGoesWithItsEventAndTheNextOneComes) {
  const ValueMap bounds{{"PreviewLevelId", 30}, {"UnlockLevelId", 32}};
  Take({Event("Spring", -1, 3, bounds), Event("Summer", 5, 7, bounds)});
  PassHours(3);
  EXPECT_EQ(State(), "none");
  PassHours(2);
  EXPECT_EQ(State(), "Summer preview 0");
  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::PROGRESS_EVENT, false);
  PassHours(2);
  EXPECT_EQ(State(), "none") << "also of a family that was switched off meanwhile";
}

TEST_F(EventFamilyTest, LevelsAndQuestsDecideWhoMayJoin) {
  struct {
    ValueMap bounds;
    const char* state;
  } cases[] = {
      {{{"UnlockLevelId", 30}}, "Spring active 0"},
      {{{"UnlockLevelId", 31}}, "none"},
      {{{"UnlockLevelId", 31}, {"PreviewLevelId", 31}}, "none"},
      {{{"MaxUnlockLevelId", 31}}, "Spring active 0"},
      {{{"MaxUnlockLevelId", 30}}, "none"},
      {{{"UnlockQuestId", "5"}}, "none"},
      {{{"UnlockQuestId", "5"}, {"PreviewLevelId", 1}}, "Spring preview 0"},
      {{{"MinClientVersion", 1 << 30}}, "none"},
  };
  for (const auto& [bounds, state] : cases) {
    PlayerRecord().activeEvents.clear();
    market = Make<MarketEventManager>();
    Take({Event("Spring", 0, 3, bounds)});
    EXPECT_EQ(State(), state) << WriteJson(bounds);
  }
  // Players who have joined stay in.
  PlayerEventData::GetEventData("Spring", true);
  Take({Event("Spring", 0, 3, {{"MaxUnlockLevelId", 30}})});
  EXPECT_EQ(State(), "Spring active 0");

  // A family's own rule also decides who sees the results.
  for (bool hasStall : {true, false}) {
    market = Make<MarketEventManager>();
    market->hasStall = hasStall;
    Take({Event("Spring", -3, -1, {{"EventDataLifetime", 2 * Hour}})});
    EXPECT_EQ(State(), hasStall ? "Spring ended 0" : "none");
  }
}

TEST_F(EventFamilyTest, AnUnlockQuestThatEndsARegionWaitsForTheNext) {
  auto region = RegionDataManager::Instance().CurrentRegion();
  for (bool endsRegion : {false, true}) {
    std::string quest = endsRegion ? "901" : "900";
    region->Quests[quest].EndofZone = endsRegion;
    Take({Event("Fair" + quest, 0, 3, {{"UnlockQuestId", quest}, {"PreviewLevelId", 1}})});
    PlayerRecord().completedQuests.push_back(quest);
    Events::Raise(QuestCompletedEvent{.QuestId = quest});
    EXPECT_EQ(PlayerEventData::IsInitialized("Fair" + quest), !endsRegion);
    Events::Raise(FTUETriggerEvent({}));
    EXPECT_TRUE(PlayerEventData::IsInitialized("Fair" + quest));
    EXPECT_EQ(State(), "Fair" + quest + " active 0");
  }
}

TEST_F(EventFamilyTest, AfterAFinishedEventTheNextOneBeginsAsWell) {
  PlayerEventData::GetEventData("Spring", true).maxEventLevel = 2;
  Take({Event("Spring", -1, 1), Event("Summer", 2, 3)});
  EXPECT_EQ(State(), "Spring active complete 2");
  EXPECT_EQ(market->begun, 0);
  PassHours(1.1);
  Win(31);  // a win looks for the next event
  PassHours(1);
  EXPECT_EQ(State(), "Summer active 0");
  EXPECT_TRUE(PlayerEventData::IsInitialized("Summer"));
}

TEST_F(EventFamilyTest, OverridesChangeSingleEventsBeforeTheyAreChosen) {
  Take({Event("Spring", 1, 2, {{"Medals", ValueMap{{"gold", 1}, {"silver", 2}}}}),
        Event("Summer", 5, 6), Event("Secret", -1, 2)},
       Format(R"([{"id": "Spring", "startTimeUtc": {0}, "MEDALS": {{"gold": 3}}, "Unknown": 1},
                  {"id": "Secret", "MinClientVersion": 1000000000}, {"id": "Nobody"},
                  {"Wins": 1}, {"id": ""}, {"id": 3}])",
              Now()));
  EXPECT_EQ(State(), "Spring active 0");
  EXPECT_EQ(market->CurrentEvent()->Medals.gold, 3);
  EXPECT_EQ(market->CurrentEvent()->Medals.silver, 0) << "a part is replaced as a whole";
  EXPECT_EQ(Logged("Invalid event override without id"), 1);
  EXPECT_EQ(Logged("Invalid event override with empty or null id"), 2);
}

TEST_F(EventFamilyTest, WithoutItsKeyOrSwitchAnIntakeChangesNothing) {
  Take({Event("Spring", 0, 1)});
  std::shared_ptr<const MarketEventConfig> kept = market->CurrentEvent();
  market->SetEventConfigs({{"otherEventConfig", Value::List()}}, {});
  EXPECT_EQ(market->CurrentEvent(), kept);
  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::PROGRESS_EVENT, false);
  Take({Event("Summer", 0, 1)});
  EXPECT_EQ(market->CurrentEvent(), kept);
}

TEST_F(EventFamilyTest, TutorialsAreDoneInAnEventOrForEver) {
  market->SetFtueComplete("Intro");
  EXPECT_EQ(Logged("No event is running, cannot complete ftue"), 1);
  Take({Event("Spring", 0, 1), Event("Summer", 2, 3)});
  market->SetFtueComplete("Intro");
  market->SetOneShotFtueComplete("Rules");
  EXPECT_TRUE(market->IsFtueComplete("Intro") && market->IsOneShotFtueComplete("Rules"));
  PassHours(2);
  EXPECT_EQ(State(), "Summer active 0");
  EXPECT_FALSE(market->IsFtueComplete("Intro"));
  EXPECT_TRUE(market->IsOneShotFtueComplete("Rules"));
  EXPECT_EQ(PlayerRecord().completedFtues.back(), "MarketEventConfig_0_Rules");
}

}  // namespace
