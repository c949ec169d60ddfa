#include <gmock/gmock.h>

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Data/TestPlayer.h"

namespace {

using namespace MetaGameModeUtils;
using enum MetaGameMode;

class MetaGameModeTest : public testing::Test {
 protected:
  MetaGameModeTest() { EXPECT_TRUE(_game.StartToMap()); }

  template <class Family, class Config>
  static void Begin(Config config) {
    config.EndTimeUtc = INT64_MAX;
    PlayerEventManager::Get<Family>()->SetCurrentEvent(std::make_shared<Config>(config));
  }
  static void SetMode(MetaGameMode mode) { GameManager::Instance()->SetCurrentMetaGameMode(mode); }

  TestGame _game;
};

TEST_F(MetaGameModeTest, FollowsTheLiveEvents) {
  auto refreshed = [] {
    RefreshMetaGameMode();
    return CurrentMode();
  };
  EXPECT_EQ(refreshed(), DEFAULT);
  Begin<HotStreakEventManager>(HotStreakEventConfig());
  Begin<LeagueEventManager>(LeagueEventConfig());
  EXPECT_EQ(refreshed(), DEFAULT | HOT_STREAK) << "the league is for those who have won all levels";
  Begin<UnlimitedEventManager>(UnlimitedEventConfig{.IsAdReward = true});
  EXPECT_EQ(refreshed(), DEFAULT | HOT_STREAK | UA);
  Begin<UnlimitedEventManager>(UnlimitedEventConfig());
  EXPECT_EQ(refreshed(), DEFAULT | HOT_STREAK | UC);

  Begin<LadderEventManager>(LadderEventConfig{{.SceneName = "Lantern"}});
  Begin<TenLayerLadderEventManager>(TenLayerLadderEventConfig{{.SceneName = "Tower"}});
  for (auto [scene, mode] : {std::pair{"Lantern", LADDER}, {"Tower", TLL}}) {
    RegionSectorManager::Instance()->SetEventSceneName(scene);
    EXPECT_EQ(refreshed(), mode) << "alone";
  }
}

TEST_F(MetaGameModeTest, TellsOfEveryRefresh) {
  Heard<MetaGameModeUpdatedEvent> updated;
  RefreshMetaGameMode();
  RefreshMetaGameMode();
  ASSERT_EQ(updated.Count(), 2u);
  EXPECT_EQ(updated.events[1].Old, updated.events[1].New);
}

TEST_F(MetaGameModeTest, RulesWhatIsAllowed) {
  struct Case {
    MetaGameMode mode;
    bool isProgression, lossPrevention, facebook, eventOnScene;
    std::string store, quit;
  };
  const Case cases[] = {
      {DEFAULT | HOT_STREAK, true, true, true, false, "store", "Msg_Quit_Level_Confirm_No_Life"},
      {PROGRESS, true, true, true, false, "progress_store", "Msg_Quit_Level_Confirm_No_Life"},
      {LEAGUE | TE, false, false, true, false, "league, te_store",
       "Msg_Quit_Level_Confirm_No_Life"},
      {LADDER, false, false, false, true, "ladder_store", "Msg_Ladder_Giveup"},
      {TLL, false, false, false, true, "tll_store", "Msg_Ten_Layer_Ladder_Final_Giveup"},
  };
  for (const Case& each : cases) {
    SetMode(each.mode);
    EXPECT_EQ(IsRewardedAdMetaMode(), each.isProgression) << each.store;
    EXPECT_EQ(CanTriggerLossPrevention(), each.lossPrevention) << each.store;
    EXPECT_EQ(IsFacebookBtnEnabledMetaMode(), each.facebook) << each.store;
    EXPECT_EQ(IsEventOnScene(), each.eventOnScene) << each.store;
    EXPECT_EQ(GetStoreMetaContext("store"), each.store);
    EXPECT_EQ(GetGameQuitMessageKey(), each.quit);
  }
}

TEST_F(MetaGameModeTest, CountsAWonLevelOnlyAsProgressInTheDefaultMode) {
  LoadTestPlayer();
  ThePlayer().LastPlayedLevel().LevelId = 1;
  Ref<SceneObject> hidden = SceneObject::Make("hidden");
  hidden->SetActive(false);
  auto board = Templates::Make<BoardManager>("BoardRules", hidden);
  Owner<BoardSessionManager> session = Make<BoardSessionManager>();
  session->Init(SingleLevelProfile::GenerateRandomLevel(1));
  for (auto [mode, next] : {std::pair{LEAGUE, 1}, {DEFAULT, 2}}) {
    SetMode(mode);
    HandleLevelSuccessInCurrentGameMode(*session, *board, [] {});
    EXPECT_EQ(ThePlayer().NextIncompleteLevelId(), next);
  }
}

TEST_F(MetaGameModeTest, QuittingEndsTheLevelOutsideOfLadders) {
  Heard<SessionEvent> session;
  OnGameQuit();
  ASSERT_EQ(session.Count(), 1u);
  EXPECT_EQ(session.events[0].EventType, SessionEvent::SessionEventType::EndLevel);
}

}  // namespace
