#include <gmock/gmock.h>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Services/Remote/RemoteKeys.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::AnyOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using Feature = FeatureGates::FeatureType;
using enum ExperimentEvent::EventType;

class ExperimentManagerTest : public BackendTest {
 protected:
  ExperimentManagerTest() { game.StartRoot(); }

  /// Sets remote values, and fetches them once the cache has run out.
  void Fetch(const std::map<std::string, std::string>& values) {
    for (const auto& [key, value] : values) backend.RemoteConfig().Set(key, value);
    remote.Init();
    Clock::Pass(12 * 60);
    remote.RefreshRemoteConfig();
    game.Step();
  }
  bool IsOff(Feature feature) { return FeatureGates::Instance().IsFeatureDisabled(feature); }
  std::size_t Queued() { return CommandQueue::Instance().Commands().size(); }

  ExperimentManager& remote = ExperimentManager::Instance();
};

TEST_F(ExperimentManagerTest, TheDefaultsHaveAGoodValueForEveryKeyAndNoOther) {
  const ValueMap defaults = Assets::Get<Value>("remoteConfigDefaults")->Entries();
  for (const RemoteKey& key : RemoteKeys::All())
    EXPECT_TRUE(key.IsFamily() || defaults.Find(key.Name)) << key.Name;
  for (const auto& [name, value] : defaults) {
    auto covers = [&](const RemoteKey& key) { return !key.FindIn({{name, "1"}}).empty(); };
    EXPECT_TRUE(std::ranges::any_of(RemoteKeys::All(), covers)) << name;
  }
  log.clear();
  remote.Init();
  EXPECT_THAT(log, Not(AnyOf(HasSubstr("Error"), HasSubstr("exception"))));
}

TEST_F(ExperimentManagerTest, TellsHowEachRefreshHasEnded) {
  Heard<ExperimentEvent> heard;
  remote.RefreshRemoteConfig();
  EXPECT_EQ(heard.Count(), 0u) << "not before the defaults";
  remote.Init();
  backend.SetOffline(true);
  remote.RefreshRemoteConfig();
  game.Step();
  backend.SetOffline(false);
  Fetch({{"maxAvailableLevel", "40"}});
  backend.RemoteConfig().Set("maxAvailableLevel", "50");
  remote.RefreshRemoteConfig();
  EXPECT_EQ(remote.MaxAvailableLevel(), 40) << "from the cache";
  GameManager::Instance()->SetOffline(true);
  remote.RefreshRemoteConfig();

  std::vector<ExperimentEvent::EventType> types;
  for (const ExperimentEvent& event : heard.events) types.push_back(event.Type);
  EXPECT_THAT(types, ElementsAre(InitComplete, DataFetchFail, InitComplete, DataFetchSuccess,
                                 DataFetchSuccess, DataFetchCancelled));
}

TEST_F(ExperimentManagerTest, ABadValueChangesNothingButWhereNoneIsSafer) {
  Fetch({{"minClientVersion", "5"},
         {"maxRegionsPerMap", "[4, 8]"},
         {"regionUIExperiment", R"({"2-3": "snow"})"},
         {"levelAdjustmentAfterNAttempts", R"({"MoveAdjustment": 2})"},
         {"backend_requests_queue", R"(["dataSync"])"}});
  Fetch({{"minClientVersion", "99999999999"},
         {"maxRegionsPerMap", R"([4, "many"])"},
         {"regionUIExperiment", "[1]"},
         {"levelAdjustmentAfterNAttempts", "{"},
         {"backend_requests_queue", "{"},
         {"delayBetweenInterstitialAdsMs", "99999999999"}});
  EXPECT_EQ(remote.MinimumClientVersion(), 5);
  EXPECT_THAT(remote.maxRegionsPerMap(), ElementsAre(4, 8));
  EXPECT_EQ(remote.RegionUIContentExperiments()->at(3), "snow");
  EXPECT_EQ(remote.LevelAdjustAfterNAttemptsConfig()->MoveAdjustment, 2);
  EXPECT_THAT(remote.BackendQueuedRequests(), IsEmpty());
  EXPECT_EQ(remote.DelayBetweenInterstitialAdsMs(), 99'999'999'999) << "the last key is read too";
  EXPECT_THAT(log, HasSubstr("[ExperimentManager] maxRegionsPerMap exception: "));
  EXPECT_THAT(log, Not(HasSubstr("backend_requests_queue")));

  Fetch({{"levelAdjustmentAfterNAttempts", ""}, {"maxRegionsPerMap", ""}});
  EXPECT_FALSE(remote.LevelAdjustAfterNAttemptsConfig());
  EXPECT_THAT(remote.maxRegionsPerMap(), ElementsAre(4, 8)) << "all maps would lie on one another";
}

TEST_F(ExperimentManagerTest, SubscribersHearTheLastGoodValueAtOnceAndThenEachNewOne) {
  Fetch({{"teamInviteMinLevel", "20"}});
  Fetch({{"teamInviteMinLevel", "soon"}});
  std::vector<int> heard;
  Owner<Counted> owner = Make<Counted>();
  remote.Subscribe(nullptr, "teamInviteMinLevel",
                   [](const RemoteValue& v) { v.To<Value::List>(); });
  remote.Subscribe(owner.Get(), "teamInviteMinLevel",
                   [&](const RemoteValue& value) { heard.push_back(value.ToInt()); });
  Fetch({{"teamInviteMinLevel", "30"}});
  owner.Reset();
  Fetch({{"teamInviteMinLevel", "40"}});
  EXPECT_THAT(heard, ElementsAre(20, 30)) << "although the first listener fails";
}

TEST_F(ExperimentManagerTest, AFamilyIsClearedAfterARefreshAndThenToldAnew) {
  Owner<Counted> owner = Make<Counted>();
  std::vector<std::string> heard;
  remote.SubscribeToFamily(
      owner.Get(), "eventOverride_", [&](const RemoteValue& value) { heard.push_back(value.Name); },
      [&] { heard.push_back("clear"); });
  Fetch({{"eventOverride_HotStreak", "{}"}, {"eventOverride_empty", ""}});
  backend.RemoteConfig().Remove("eventOverride_HotStreak");
  Fetch({});
  EXPECT_THAT(heard, ElementsAre("clear", "hotstreak", "clear"));
}

TEST_F(ExperimentManagerTest, ReadsIdsAndRanges) {
  struct Case {
    const char* text;
    std::vector<int> ids;
    bool isLogged = false;
  };
  for (const Case& each :
       {Case{" 5 - 7", {5, 6, 7}}, Case{"7", {7}}, Case{"7-5", {}}, Case{"5-6-7", {}, true},
        Case{"5--7", {}, true}, Case{"x", {}, true}, Case{"0-2147483647", {}, true}}) {
    log.clear();
    EXPECT_EQ(RemoteValue::ParseDataIds(each.text), each.ids) << each.text;
    EXPECT_EQ(!log.empty(), each.isLogged) << each.text;
  }
}

TEST_F(ExperimentManagerTest, QueuesAPopupEachTimeItsMomentComes) {
  Fetch({{"show_rate_game_popup", R"({"placement": "LevelComplete", "level_id": 20})"},
         {"show_update_popup", R"({"placement": "GameStart", "quest_id": ""})"},
         {"ask_for_push_generic", R"({"placement": "Sometime"})"}});
  EXPECT_THAT(log, HasSubstr("Cannot parse placement data"));
  remote.ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, 19);
  remote.ReachUIPlacementPoint(UIPlacementPoint::GameStart);
  EXPECT_EQ(Queued(), 0u);
  remote.ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, 20);
  remote.ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, 20);
  EXPECT_EQ(Queued(), 2u);
  Fetch({{"show_rate_game_popup", ""}});
  remote.ReachUIPlacementPoint(UIPlacementPoint::LevelComplete, 20);
  EXPECT_EQ(Queued(), 2u);
}

TEST_F(ExperimentManagerTest, ABadValueLeavesTheEarlierUpdatePopupFiled) {
  Fetch({{"show_update_popup", R"({"placement": "GameStart", "forceUpdate": true})"}});
  Fetch({{"show_update_popup", "{"}});
  remote.ReachUIPlacementPoint(UIPlacementPoint::GameStart);
  EXPECT_EQ(Queued(), 1u);
}

TEST_F(ExperimentManagerTest, SwitchesFeaturesOffAlsoAfterARestartWithoutARefresh) {
  Fetch({{"feature_enabled_ads", "false"},
         {"feature_enabled_TEAM", "true"},
         {"feature_enabled_EVENTS", "perhaps"},
         {"feature_enabled_MAGIC", "false"}});
  EXPECT_TRUE(IsOff(Feature::ADS));
  EXPECT_FALSE(IsOff(Feature::TEAM) || IsOff(Feature::EVENTS) || IsOff(Feature::WELCOME_BACK));
  EXPECT_THAT(log, HasSubstr("[FeatureGate] Error parsing experiment feature MAGIC"));

  backend.SetOffline(true);
  for (bool isKnownToBeOffline : {false, true}) {
    Events::Raise(ApplicationRestartEvent());
    EXPECT_FALSE(FeatureGates::Instance().IsLoaded());
    GameManager::Instance()->SetOffline(isKnownToBeOffline);
    Fetch({});
    EXPECT_TRUE(IsOff(Feature::ADS)) << isKnownToBeOffline;
  }
}

TEST_F(ExperimentManagerTest, AFeatureWhoseSwitchWasRemovedIsOnAfterARestart) {
  Fetch({{"feature_enabled_ADS", "false"}});
  backend.RemoteConfig().Remove("feature_enabled_ADS");
  Events::Raise(ApplicationRestartEvent());
  Fetch({});
  EXPECT_FALSE(IsOff(Feature::ADS));
}

}  // namespace
