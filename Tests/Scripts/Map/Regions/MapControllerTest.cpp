#include "Scripts/Map/Regions/MapController.h"

#include <gmock/gmock.h>

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/AfterLevel.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// A player who has gone on to the second map.
class MapControllerTest : public testing::Test {
 protected:
  MapControllerTest() {
    EXPECT_TRUE(game.StartToMap());
    ContentFiles::Add("land", {{"Templates/Village.json", "{}"},
                               {"Templates/Island.json", "{}"},
                               {"Templates/Stage.json", "{}"}});
    std::vector<RegionData> regions(4);
    regions[0].SceneName = {"Village"};
    regions[3].SceneName = {"Island"};
    PlayerRecord().completedQuests = {Constants::MAP2_QUEST_DEPENDENCY};
    UseRegions(game, regions, 4);
  }

  static MapController& Map() { return *MapController::Instance(); }
  static bool IsLandShown(const char* name) {
    return RegionSectorManager::Instance()->IsSectorLoaded(name);
  }
  /// Whether nothing covers the map or keeps fingers from it.
  static bool IsFree() {
    return !GameCanvas::Instance()->TransitionScreen()->IsOn() &&
           !UIManager::Instance()->BlockingInput() && UIManager::Instance()->MapHUD()->IsActive();
  }
  bool Await(const std::function<void(std::function<void()>)>& change) {
    auto isDone = std::make_shared<bool>(false);
    change([isDone] { *isDone = true; });
    return game.StepUntil([&] { return *isDone; }) && game.StepUntil(IsFree);
  }

  TestGame game;
};

TEST_F(MapControllerTest, GoesFromOneMapToTheOtherAndBack) {
  for (auto [id, here, there] : {std::tuple{2, "Island", "Village"}, {1, "Village", "Island"}}) {
    ASSERT_TRUE(Await([next = id](auto done) { Map().LoadNewMap(next, done); })) << id;
    EXPECT_EQ(Map().CurrentMapId(), id);
    EXPECT_TRUE(IsLandShown(here));
    EXPECT_FALSE(IsLandShown(there));
    EXPECT_TRUE(Map().MapIsReady());
  }
}

TEST_F(MapControllerTest, TheSceneOfAnEventComesOnlyWhileItRunsAndGivesTheMapBack) {
  using enum LiveOpsEventType;
  EXPECT_THROW(Map().EnableLadderEventSector(true, Team, {}), std::invalid_argument);
  Map().EnableLadderEventSector(true, Ladder, [] { FAIL() << "there is no ladder"; });
  game.StepSeconds(1);
  ASSERT_TRUE(IsFree());

  ASSERT_TRUE(Await([](auto done) { Map().EnableEventSector(true, "NoSuchStage", done); }));
  EXPECT_FALSE(RegionSectorManager::Instance()->IsEventSceneLoaded());
  ASSERT_TRUE(Await([](auto done) { Map().EnableEventSector(true, "Stage", done); }));
  EXPECT_TRUE(IsLandShown("Stage"));
  Heard<EventSceneUnloadedEvent> unloaded;
  ASSERT_TRUE(Await([](auto done) { Map().EnableEventSector(false, "", done); }));
  EXPECT_FALSE(IsLandShown("Stage"));
  EXPECT_EQ(unloaded.Count(), 1u);
}

TEST_F(MapControllerTest, AnotherPlayersMapIsMadeAtOnceOrAfterTheLevel) {
  for (bool isInLevel : {false, true}) {
    SCOPED_TRACE(isInLevel);
    ASSERT_TRUE(Await([](auto done) { Map().LoadNewMap(1, done); }));
    Heard<IdentityChangeMapRefreshEvent> remade;
    if (isInLevel) Map().EnableMaps(false, false);
    Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
    if (isInLevel) {
      game.StepSeconds(1);
      EXPECT_EQ(remade.Count(), 0u);
      Map().EnableMaps(true, false);
    }
    ASSERT_TRUE(game.StepUntil([&] { return remade.Count() == 1; }));
    EXPECT_EQ(Map().CurrentMapId(), 2);
    EXPECT_TRUE(IsLandShown("Island"));
    EXPECT_TRUE(game.StepUntil(IsFree));
  }
}

TEST_F(MapControllerTest, AnotherPlayersLandIsLoadedForThem) {
  std::vector<RegionData> regions(5);
  for (int region : {4, 5}) {
    std::string name = "land" + ToText(region);
    regions[region - 1].RegionAssetBundles = {
        {.BundleName = name, .BundledAssets = {"Assets/Map/Trees.spriteatlas"}}};
    AssetBundleCache::CacheAssetBundle(name, Bundle::Pack({{"Texts/en/land.json", "{}"}}));
  }
  PlayerRecord().completedQuests.clear();
  UseRegions(game, regions, 1);
  ASSERT_TRUE(Await([](auto done) { Map().LoadNewMap(1, done); }));

  Heard<IdentityChangeMapRefreshEvent> remade;
  Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
  PlayerRecord().completedQuests = {Constants::MAP2_QUEST_DEPENDENCY};
  ThePlayer().SetHighestCompletedRegionId(4);
  Events::Raise(PlayerDataLoadedEvent());  // the record is loaded after the sign-in
  ASSERT_TRUE(game.StepUntil([&] { return remade.Count() == 1; }));
  EXPECT_EQ(Map().CurrentMapId(), 2);
  for (int region : {4, 5}) {
    Regions().GetDataById(region, [&](const RegionDataManager::Region& land) {
      EXPECT_TRUE(GameSceneManager::Instance()->IsRegionloaded(land.get())) << region;
    });
  }
}

TEST_F(MapControllerTest, WhatWaitsAfterALevelFollowsFromItsResultAndTheLives) {
  struct Case {
    int level;
    bool isWon;
    int lives, freeRefills;
    std::string commands;
  };
  for (const Case& each :
       {Case{2, true, 5, 0, "OpenQuestPanelCommand "}, Case{2, false, 5, 1, ""},
        Case{6, true, 5, 0, ""}, Case{6, false, 0, 0, "OutOfLivesFtueCommand "},
        Case{6, false, 0, 0, ""}, Case{6, false, 0, 1, "RefillLivesSequenceCommand "},
        Case{6, false, 0, 1, "OpenFreeLivesRefillPopupCommand "}}) {
    ThePlayer().LastPlayedLevel().LevelId = each.level;
    ThePlayer().LastPlayedLevel().Success = each.isWon;
    ThePlayer().SetCurrentLives(each.lives);
    PlayerRecord().inventory = {{Constants::FreeRefillItemID, each.freeRefills}};
    CommandQueue& queue = CommandQueue::Instance();
    queue.FlushCommandQueue();
    AfterLevel::QueueCommands({});
    std::string commands;
    for (const auto& command : queue.Commands()) commands += command->ClassName() + " ";
    EXPECT_EQ(commands, each.commands) << each.level << " " << each.lives;
  }
}

/// Starts the game over with the player in a region that is hosted.
class MapStartTest : public testing::Test {
 protected:
  MapStartTest() { EXPECT_TRUE(game.StartToMap()); }

  bool StartAfterRegion(int completedRegion) {
    ThePlayer().SetHighestCompletedRegionId(completedRegion);
    ThePlayer().SavePlayerData();
    GameManager::Instance()->RestartApplication();
    bool isThere = game.StepUntilHeard<ShowPlayButtonEvent>();
    Events::Raise(PressPlayEvent());
    game.StepSeconds(1);
    return isThere;
  }
  static bool IsLoaded(const char* sector) {
    return RegionSectorManager::Instance()->IsSectorLoaded(sector);
  }

  TestGame game;
};

TEST_F(MapStartTest, BeforeTheVoyageAllOfTheMapIsShownThatThePlayerIsOn) {
  ASSERT_TRUE(StartAfterRegion(3));
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 4);
  EXPECT_EQ(MapController::Instance()->CurrentMapId(), 1);
  EXPECT_TRUE(IsLoaded("MapScene_Sector_00") && IsLoaded("MapScene_Sector_02"));
  EXPECT_TRUE(IsLoaded("MapScene_Sector_03"));
  EXPECT_FALSE(IsLoaded("MapScene_Sector_04"));
}

TEST_F(MapStartTest, TheMapComesUpWithoutWhatCannotBeHad) {
  for (bool isGone : {true, false}) {
    SCOPED_TRACE(isGone);
    LocalSite::Instance().SetGone(isGone);
    LocalSite::Instance().Break("region3");
    ASSERT_TRUE(StartAfterRegion(2));
    EXPECT_TRUE(MapController::Instance()->MapIsReady());
    EXPECT_TRUE(IsLoaded("MapScene_Sector_02"));
    EXPECT_FALSE(IsLoaded("MapScene_Sector_03"));
    EXPECT_EQ(Regions().CurrentRegion()->DataId, 2);
  }
}

TEST_F(MapStartTest, TellsOfLandThatTheFerryDidNotFind) {
  LocalSite::Instance().SetGone(true);
  ASSERT_TRUE(StartAfterRegion(3));
  bool isThere = false;
  MapController::Instance()->LoadNewMap(2, [&] { isThere = true; });
  ASSERT_TRUE(game.StepUntil([&] { return isThere; }));
  game.StepSeconds(1);
  EXPECT_TRUE(UIManager::Instance()->IsPopupActive<MessagePopupController>());
}

TEST_F(MapStartTest, WhoseRegionCannotBeHadWaitsInTheLastThatCanUntilItComes) {
  PlayerRecord().completedQuests = {Constants::MAP2_QUEST_DEPENDENCY};
  struct Case {
    int region, waitsIn;
    float landEnds;
    const char* land;
  };
  // In the second case, the third region is already on the device.
  for (const auto& [region, waitsIn, landEnds, land] :
       {Case{3, 2, 16, "MapScene_Sector_03"}, Case{5, 3, 32, "MapScene_Sector_05"}}) {
    SCOPED_TRACE(region);
    LocalSite::Instance().SetGone(true);
    Heard<NoticesController::DownloadNoticeEvent> notice;
    ASSERT_TRUE(StartAfterRegion(region - 1));
    EXPECT_EQ(MapController::Instance()->CurrentMapId(), 1);
    EXPECT_EQ(Regions().CurrentRegion()->DataId, waitsIn);
    EXPECT_TRUE(IsLoaded("MapScene_Sector_02"));
    EXPECT_LT(CharacterManager::Instance()->MainCharacter()->Object()->Position().x, landEnds);
    EXPECT_TRUE(notice.Count() > 0 && notice.events.back().Enable);

    LocalSite::Instance().SetGone(false);
    MapController::Instance()->EnableMaps(false, false);
    GameSceneManager::Instance()->LoadScene(SceneType::MapScene);
    ASSERT_TRUE(game.StepUntil([] { return MapController::Instance()->MapIsReady(); }));
    EXPECT_EQ(Regions().CurrentRegion()->DataId, region);
    EXPECT_TRUE(IsLoaded(land));
    EXPECT_FALSE(notice.events.back().Enable);
  }
}

}  // namespace
