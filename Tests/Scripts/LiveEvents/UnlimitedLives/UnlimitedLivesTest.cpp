// The event that gives unlimited lives, with real advertisements.

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedLivesEventPopupController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

constexpr auto Placement = UnlimitedLivesEventPopupController::Placement;
using enum AdsManagerUpdateEvent::Status;

class UnlimitedLivesTest : public testing::Test {
 protected:
  static UnlimitedEventManager& Lives() {
    return *PlayerEventManager::Get<UnlimitedEventManager>();
  }
  static bool IsPopupOpen() {
    return UIManager::Instance()->IsPopupActive<UnlimitedLivesEventPopupController>();
  }
  static bool IsClaimed() { return PlayerEventData::GetEventData("Lives").rewardClaimed; }
  static bool IsMusicPlaying() {
    return AudioManager::Instance()->GlobalMusicPlayer()->IsMusicPlaying(
        AudioIdentifier::MAP_MUSIC);
  }
  static void Tell(AdsManagerUpdateEvent::Status status) {
    Events::Raise(AdsManagerUpdateEvent{.AdPlacement = Placement, .AdStatus = status});
  }

  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  }
  void Begin(bool isForAd) {
    ValueMap event{{"Id", "Lives"},
                   {"EndTimeUtc", PlayerClockManager::CurrentEpoch() + Day},
                   {"UnlimitedLivesMs", Hour},
                   {"IsAdReward", isForAd},
                   {"DisableAdsForSpenders", true}};
    Lives().SetEventConfigs({{Lives().ConfigKey(), Value::List{event}}}, {});
    ASSERT_TRUE(Lives().IsEventActive());
  }

  static constexpr std::int64_t Hour = 3'600'000, Day = 24 * Hour;
  TestGame game;
  Fingertip finger{game};
};

TEST_F(UnlimitedLivesTest, AreClaimedOnceWithATap) {
  Begin(false);
  EXPECT_TRUE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::UC));
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  game.StepSeconds(1);
  finger.Tap("UnlimitedLivesEventPopupController/Start");
  Lives().ApplyUnlimitedLives();
  EXPECT_EQ(PlayerRecord().unlimitedLivesMs, PlayerClockManager::CurrentEpoch() + Hour);
  EXPECT_FALSE(Lives().IsEventActive());
  EXPECT_FALSE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::UC));
}

TEST_F(UnlimitedLivesTest, AreClaimedForAnAdvertisementWatchedToItsEnd) {
  PlayerRecord().maxSpend = 0;
  LocalAdvertisements::Instance().SetEmpty(false);
  Begin(true);
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  game.StepSeconds(1);
  finger.Tap("UnlimitedLivesEventPopupController/Watch");
  TestAds::End(finger, false);
  EXPECT_FALSE(IsClaimed());
  game.StepSeconds(1);
  EXPECT_FALSE(IsPopupOpen());

  Lives().OpenPopup();
  game.StepSeconds(1);
  finger.Tap("UnlimitedLivesEventPopupController/Watch");
  finger.Wait(5.1);
  EXPECT_TRUE(IsClaimed()) << "the game may end here";
  EXPECT_TRUE(IsPopupOpen());
  finger.Tap("Controls/Close");
  EXPECT_TRUE(game.StepUntil(IsMusicPlaying));
  EXPECT_TRUE(game.StepUntil([] { return !IsPopupOpen(); }));
}

TEST_F(UnlimitedLivesTest, AreAlsoThePlayersWhenTheEventEndsWhileTheyWatch) {
  PlayerRecord().maxSpend = 0;
  Begin(true);
  Tell(OPENED);
  Clock::Pass(Day / 1000.0);
  game.StepSeconds(1);
  ASSERT_FALSE(Lives().IsEventActive());
  Tell(REWARDED);
  EXPECT_EQ(PlayerRecord().unlimitedLivesMs, PlayerClockManager::CurrentEpoch() + Hour);
  AudioManager::Instance()->GlobalMusicPlayer()->StopMusic();
  Tell(CLOSED);
  EXPECT_TRUE(game.StepUntil(IsMusicPlaying));
}

TEST_F(UnlimitedLivesTest, AreOfferedAsSoonAsAnAdvertisementIsThere) {
  PlayerRecord().maxSpend = 0;
  Begin(true);
  game.StepSeconds(5);
  EXPECT_FALSE(IsPopupOpen());  // there is no advertisement
  Tell(OPENED);
  Tell(ERROR_DISPLAY);  // no other event need follow
  EXPECT_TRUE(IsClaimed());
}

TEST_F(UnlimitedLivesTest, CostPayersNoAdvertisement) {
  PlayerRecord().maxSpend = 99;
  Begin(true);
  EXPECT_TRUE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::UC));
  EXPECT_TRUE(game.StepUntil(IsPopupOpen));
}

}  // namespace
