// The cake party in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/BaseLayerEventHud.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"

namespace {

constexpr const char* Friday = "2027-01-15T09:00";  // an hour after the party's start

LadderEventManager& Ladder() { return *PlayerEventManager::Get<LadderEventManager>(); }
PlayerEventData& Saved() { return PlayerEventData::GetEventData(Ladder().CurrentEvent()->Id); }

bool EnterScene(TestGame& game) {
  auto isThere = std::make_shared<bool>(false);
  Ladder().EnterScene([isThere] { *isThere = true; });
  return game.StepUntil([&] { return *isThere; }) && Ladder().IsOnScene();
}

/// What the player has reached in all other events.
std::string OtherEvents() {
  auto events = PlayerRecord().activeEvents;
  events.erase(Ladder().CurrentEvent()->Id);
  return WriteJson(ToValue(events)) + WriteJson(ToValue(PlayerRecord().CakeDecoratorData));
}

/// Pays for the next level as its start does, and returns the level.
int Begin(TestGame& game) {
  int level = Ladder().GetCurrentEventLevel();
  ThePlayer().LastPlayedLevel() = {.LevelId = level};
  ThePlayer().ConsumeLife({});
  game.StepSeconds(1);
  return level;
}

void Win(TestGame& game) {
  int level = Begin(game);
  Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 5});
  game.StepSeconds(1);
}

class CakePartyTest : public testing::Test {
 protected:
  void Start(const char* date = Friday) {
    ASSERT_TRUE(StartAs(_game, "EverythingOpen", {{"--at", date}}));
    _game.StepSeconds(1);
    ASSERT_TRUE(Ladder().IsEventActive());
    ASSERT_TRUE(EnterScene(_game));
  }
  static bool IsOnMap() {
    return GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
           !RegionSectorManager::Instance()->IsEventSceneLoaded();
  }

  /// Ends the event: the player gets a message and returns to the map.
  void EndNow() {
    Clock::SetUtc(Ladder().CurrentEvent()->EndTimeUtc + 1000);
    ASSERT_TRUE(_game.StepUntil(
        [] { return UIManager::Instance()->IsPopupActive<MessagePopupController>(); }));
    UIManager::Instance()->GetActivePopup<MessagePopupController>()->OnCancel();
    EXPECT_TRUE(_game.StepUntil(IsOnMap));
    _game.StepSeconds(3);
    EXPECT_TRUE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::DEFAULT));
    EXPECT_FALSE(Ladder().IsEventActive());
  }

  TestGame _game;
};

TEST_F(CakePartyTest, IsClimbedInOneGoForOnePrizeAndTouchesNothingElse) {
  Start();
  const std::string others = OtherEvents();
  EXPECT_GE(PlayerRecord().activeEvents.size(), 3u);
  const int coins = ThePlayer().HardCurrencyBalance();
  const int highest = ThePlayer().HighestCompletedLevelId();
  const auto livesButton = World::FindByName("AddLives")->Get<Button>();
  EXPECT_FALSE(livesButton->IsInteractable()) << "the lives are full";
  for (int won : {1, 2}) {
    Win(_game);
    EXPECT_EQ(Saved().maxEventLevel, won);
    EXPECT_EQ(Saved().eventLives, 3);
  }
  Begin(_game);  // the player gives up
  EXPECT_EQ(Ladder().GetLevelDisplayNumber(), 1);
  EXPECT_EQ(Saved().eventLives, 2);
  EXPECT_TRUE(livesButton->IsInteractable());

  for (int won = 1; won <= 5; ++won) Win(_game);
  EXPECT_TRUE(Ladder().HasPlayerCompletedEvent());
  EXPECT_EQ(Ladder().GetLevelDisplayNumber(), 5);
  int prize = EconomyManager::Instance()
                  .GetBundleInfo(Ladder().CurrentEvent()->RewardBundleId)
                  ->GetBundleHardCurrencyReward();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + prize);
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), highest);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(OtherEvents(), others);

  // A finished cake starts no level, which would undo the climb.
  World::FindAny<BaseLayerEventHud>()->OnPlayButton();
  _game.StepSeconds(1);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(CakePartyTest, EndsBeforeThePlayersEyesAndLeadsThemOut) {
  for (bool isInLevel : {false, true}) {
    SCOPED_TRACE(isInLevel);
    if (isInLevel) {
      Clock::SetUtc(Dates::Parse("2027-01-29T09:00").value());
      _game.StepSeconds(2);
      ASSERT_TRUE(EnterScene(_game));
      MetaGameModeUtils::LoadBoardScene(Ladder().GetCurrentEventLevel());
      ASSERT_TRUE(_game.StepUntil([] {
        return GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
      }));
      _game.StepSeconds(3);
    } else {
      Start();
    }
    EndNow();
  }
}

TEST_F(CakePartyTest, EndsUnderTheCoverOnTheWayToItsLevelAndLeadsOutOfThat) {
  Start();
  _game.StepSeconds(3);
  MetaGameModeUtils::LoadBoardScene(Ladder().GetCurrentEventLevel());
  _game.StepSeconds(0.2);
  EndNow();
}

TEST_F(CakePartyTest, BearsSettingsWithoutLevelsCakeAndPrize) {
  Start();
  LadderEventConfig event = *Ladder().CurrentEvent();
  event.RewardBundleId = "NOT_THERE";
  event.CakeIndex = 99;
  Ladder().SetCurrentEvent(std::make_shared<LadderEventConfig>(event));
  int coins = ThePlayer().HardCurrencyBalance();
  Saved().maxEventLevel = 4;
  Events::Raise(
      LevelSuccessEvent{.levelId = ThePlayer().LastPlayedLevel().LevelId = event.LevelIds[4]});
  EXPECT_TRUE(Ladder().HasPlayerCompletedEvent());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
  EXPECT_EQ(Ladder().GetEventCardIcon(), "LADDER_EVENT_NOTICE_ICON_0");

  event.LevelIds.clear();
  Ladder().SetCurrentEvent(std::make_shared<LadderEventConfig>(event));
  EXPECT_EQ(Ladder().GetCurrentEventLevel(), 0);
  EXPECT_EQ(Ladder().GetLevelDisplayNumber(), 0);
  EXPECT_TRUE(Ladder().HasPlayerCompletedEvent());
}

TEST_F(CakePartyTest, GetsTheNewestCakesThoughOlderOnesAreOpen) {
  auto publish = [](const std::string& cake) {
    LocalSite::Instance().PutBundle("ladder_content", Bundle::Pack({{"Data/" + cake, "{}"}}));
  };
  auto has = [&](const std::string& cake) {
    auto isLoaded = std::make_shared<bool>(false);
    Ladder().LoadAssetBundle([isLoaded] { *isLoaded = true; });
    EXPECT_TRUE(_game.StepUntil([&] { return *isLoaded; }));
    return Ladder().LadderAssetBundle()->Has("Data", cake);
  };
  publish("Yesterday.json");
  Start();
  EXPECT_TRUE(has("Yesterday"));
  publish("Today.json");
  auto manifest = AssetBundleCache::DownloadManifestFile();
  ASSERT_TRUE(_game.StepUntil([&] { return manifest.IsDone(); }));
  AssetBundleCache::LoadDownloadedManifest(manifest.Result().DataBytes());
  LocalSite::Instance().Put(SiteLayout::PathOf("ladder_content", DownloadType::AssetBundle),
                            std::nullopt);
  EXPECT_TRUE(has("Yesterday"));
  publish("Today.json");
  LocalSite::Instance().Put(SiteLayout::PathOf("ladder_content", DownloadType::AssetBundle),
                            std::nullopt);
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
  ASSERT_TRUE(_game.PressPlay());
  EXPECT_TRUE(has("Yesterday"));
  publish("Today.json");
  EXPECT_TRUE(has("Today"));

  publish("Tomorrow.json");
  manifest = AssetBundleCache::DownloadManifestFile();
  ASSERT_TRUE(_game.StepUntil([&] { return manifest.IsDone(); }));
  AssetBundleCache::LoadDownloadedManifest(manifest.Result().DataBytes());
  LocalSite::Instance().SetDelay(10);
  EXPECT_TRUE(has("Today"));  // nobody waits long for what they can do without
  _game.StepSeconds(10);
  EXPECT_TRUE(has("Tomorrow"));
}

TEST_F(CakePartyTest, IntroducesItselfOnceAtATimeUntilThatHasBeenSeen) {
  Start();
  CommandQueue& queue = CommandQueue::Instance();
  auto introductions = [&queue] {
    queue.FlushCommandQueue();  // as when the game starts over
    for (int intake = 0; intake < 3; ++intake) Ladder().UpdateCurrentEvent();
    return queue.Commands().size();
  };
  queue.FlushCommandQueue();
  std::erase(PlayerRecord().completedFtues, "LadderEventConfig_0_Intro");
  Saved().eventFtues.clear();
  EXPECT_EQ(introductions(), 1u);
  EXPECT_EQ(introductions(), 1u);
  Ladder().SetOneShotFtueComplete("Intro");  // the player knows it from an earlier event
  EXPECT_EQ(introductions(), 1u);
  Ladder().SetFtueComplete("Intro");
  EXPECT_EQ(introductions(), 0u);
}

TEST(CakePartyKillTest, PaysThePrizeOnceAlsoWhenTheGameIsKilledBeforeItIsShown) {
  ScratchFolder device;
  int before = 0;
  auto winAll = [&](TestGame& game) {
    before = ThePlayer().HardCurrencyBalance();
    ASSERT_TRUE(EnterScene(game));
    for (int level = 0; level < 5; ++level) Win(game);
    ThePlayer().SavePlayerData();  // as after each won level
  };
  int after = CoinsAfterStartOn(device, "EverythingOpen", "CakeParties60", Friday, true, winAll);
  EXPECT_GT(after, before);
  auto look = [](TestGame& game) {
    EXPECT_TRUE(Ladder().HasPlayerCompletedEvent());
    game.StepSeconds(5);
  };
  for (const char* later : {"2027-01-15T10:00", "2027-01-16T10:00"})
    EXPECT_EQ(CoinsAfterStartOn(device, "EverythingOpen", "CakeParties60", later, true, look),
              after);
}

}  // namespace
