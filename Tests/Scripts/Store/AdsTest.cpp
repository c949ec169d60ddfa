// When advertisements may be offered, and what becomes of them.

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using Result = AdsManager::RequestAdResult;
using enum AdPlacement;

class AdsTest : public PlayerTest {
 protected:
  static AdsManager& Ads() { return AdsManager::Instance(); }
  static AdConfig Rules() { return {.NumPerDay = 5, .NumPerSession = 2, .RewardType = "LIVES"}; }
  void Watch(AdPlacement placement) {
    ASSERT_EQ(Ads().RequestAd(placement), Result::Ok);
    game.StepSeconds(0.5);
    Ads().ShowAd(placement);
    TestAds::End(finger, true);
  }
};

TEST_F(AdsTest, APlayerMustQualify) {
  PlayerRecord().maxLevelId = 20;
  PlayerRecord().completedQuests = {"7"};
  PlayerRecord().InstallTime = Now() - 100 * Hour;
  struct Case {
    AdConfig rules;
    AdPlacement placement;
    int maxSpend;
    Result result;
  };
  auto with = [](auto change) {
    AdConfig rules = Rules();
    change(rules);
    return rules;
  };
  const Case cases[] = {
      {Rules(), LIVES, 499, Result::Ok},
      {with([](AdConfig& r) { r.BlockAdsToPayers = true; }), LIVES, 0, Result::Ok},
      {with([](AdConfig& r) { r.BlockAdsToPayers = true; }), LIVES, 499, Result::NotEligible},
      {Rules(), POSTWIN_INTERSTITIAL, 0, Result::Ok},
      {Rules(), POSTWIN_INTERSTITIAL, 499, Result::NotEligible},
      {with([](AdConfig& r) { r.MinLevel = 20; }), LIVES, 0, Result::Ok},
      {with([](AdConfig& r) { r.MinLevel = 21; }), LIVES, 0, Result::NotEligible},
      {with([](AdConfig& r) { r.MinQuest = "7"; }), LIVES, 0, Result::Ok},
      {with([](AdConfig& r) { r.MinQuest = "8"; }), LIVES, 0, Result::NotEligible},
      {with([](AdConfig& r) { r.DaysSinceInstall = 4; }), LIVES, 0, Result::Ok},
      {with([](AdConfig& r) { r.DaysSinceInstall = 5; }), LIVES, 0, Result::NotEligible},
  };
  for (const Case& each : cases) {
    PlayerRecord().maxSpend = each.maxSpend;
    Ads().SetAdsConfig({{each.placement, each.rules}});
    EXPECT_EQ(Ads().CanRequestAd(each.placement), each.result) << &each - cases;
  }
  EXPECT_EQ(Ads().CanRequestAd(MOVES), Result::NotEligible);
  GoOffline();
  EXPECT_EQ(Ads().CanRequestAd(LIVES), Result::Offline);
}

TEST_F(AdsTest, AnEmptyRemoteValueLeavesTheRulesAsTheyWere) {
  Ads().SetAdsConfig({{LIVES, Rules()}});
  for (const char* empty : {"", "{}"}) {
    SetRemote("ads_cap", empty);
    EXPECT_EQ(Ads().CanRequestAd(LIVES), Result::Ok);
  }
}

TEST_F(AdsTest, CapsCountWhatWasWatchedAndTheDaysBeginAnewAtMidnight) {
  auto caps = std::make_shared<std::vector<std::string>>();
  AnalyticsManager::SetRecorder([caps](AnalyticsEventType type, const Value& told) {
    if (type == AnalyticsEventType::ad_cap_event) caps->push_back(WriteJson(told));
  });
  Ads().SetAdsConfig({{LIVES, Rules()}, {MOVES, AdConfig{.NumPerDay = 1, .NumPerSession = 9}}});
  Watch(LIVES);
  ASSERT_EQ(Ads().RequestAd(LIVES), Result::Ok);
  game.StepSeconds(0.5);
  Ads().ShowAd(LIVES);
  TestAds::End(finger, false);
  Watch(LIVES);
  EXPECT_EQ(Ads().RequestAd(LIVES), Result::NotEligible);
  Watch(MOVES);
  EXPECT_EQ(Ads().RequestAd(MOVES), Result::NotEligible);
  game.StepSeconds(0.2);  // the game is back, and has asked for the time
  ASSERT_EQ(caps->size(), 2u);
  EXPECT_THAT((*caps)[0], testing::HasSubstr(R"("type":"session","ads_seen":2,"ads_cap":2)"));
  EXPECT_THAT((*caps)[1], testing::HasSubstr(R"("type":"day","ads_seen":1,"ads_cap":1)"));

  Pass(24 * Hour);
  EXPECT_EQ(Ads().RequestAd(LIVES), Result::NotEligible);
  EXPECT_EQ(Ads().RequestAd(MOVES), Result::Ok);
  EXPECT_GT(AdTracker::Load(Now()).Reset, Now());
}

TEST_F(AdsTest, TheInterstitialCountsWhenClosedAndHasItsCooldown) {
  Ads().SetAdsConfig({{POSTWIN_INTERSTITIAL, Rules()}});
  EXPECT_FALSE(Ads().IsInterstitialAdOnCooldown());
  ASSERT_EQ(Ads().RequestAd(POSTWIN_INTERSTITIAL), Result::Ok);
  game.StepSeconds(0.5);
  Ads().ShowAd(POSTWIN_INTERSTITIAL);
  TestAds::End(finger, false);
  game.StepSeconds(0.2);  // the game is back, and has asked for the time
  EXPECT_EQ(Ads().AdTracking().AdSeen.at(POSTWIN_INTERSTITIAL), 1);
  Pass(9 * Minute);
  EXPECT_TRUE(Ads().IsInterstitialAdOnCooldown());
  Pass(Minute);
  EXPECT_FALSE(Ads().IsInterstitialAdOnCooldown());
}

TEST_F(AdsTest, AllPlacementsThatWaitHearOfTheOneAdvertisementAndItsRewardGoesWhereItIsShown) {
  using enum AdsManagerUpdateEvent::Status;
  TestAds::Allow({{LIVES, "LIVES", 1}, {MOVES, "MOVES", 3}});
  Heard<AdsManagerUpdateEvent> updates;
  auto course = [&] {
    std::string told;
    for (const auto& each : std::exchange(updates.events, {}))
      told += ToText(each.AdPlacement) + " " + ToText(each.AdStatus) + " ";
    return told;
  };
  Ads().RequestAd(MOVES);
  Ads().RequestAd(LIVES);
  game.StepSeconds(0.5);
  EXPECT_EQ(course(), "MOVES READY LIVES READY ");
  Ads().RequestAd(MOVES);
  EXPECT_EQ(course(), "MOVES READY ");
  Ads().ShowAd(LIVES);
  Ads().RequestAd(MOVES);  // waits for the next advertisement
  TestAds::End(finger, true);
  game.StepSeconds(0.5);
  EXPECT_EQ(course(), "LIVES OPENED LIVES REWARDED LIVES CLOSED MOVES READY ");
}

TEST_F(AdsTest, AnAdvertisementEndsOnceWhateverItsNetworkTells) {
  using enum AdsManagerUpdateEvent::Status;
  auto vanish = [] { World::FindAny<PhoneAdvertisement>()->Object()->Destroy(); };
  auto breakOff = [] { LocalAdvertisements::Instance().BreakOff(); };
  struct Case {
    double seconds;
    std::function<void()> end;
    std::vector<AdsManagerUpdateEvent::Status> told;
  };
  const Case cases[] = {{1, vanish, {OPENED, CLOSED}},
                        {6, vanish, {OPENED, REWARDED, CLOSED}},
                        {1, breakOff, {OPENED, ERROR_DISPLAY}},
                        {6, breakOff, {OPENED, REWARDED, CLOSED}}};
  TestAds::Allow({{LIVES, "LIVES", 1}});
  for (const Case& each : cases) {
    Ads().RequestAd(LIVES);
    game.StepSeconds(0.5);
    Heard<AdsManagerUpdateEvent> updates;
    Ads().ShowAd(LIVES);
    game.StepSeconds(each.seconds);
    each.end();
    game.StepSeconds(5);
    std::vector<AdsManagerUpdateEvent::Status> told;
    for (const auto& update : updates.events) told.push_back(update.AdStatus);
    EXPECT_EQ(told, each.told) << &each - cases;
    EXPECT_FALSE(UIManager::Instance()->BlockingInput());
  }
}

TEST_F(AdsTest, AnAdvertisementThatComesAfterTheLastAllowedOneIsNotOffered) {
  AdConfig once{.NumPerDay = 9, .NumPerSession = 1, .RewardType = "LIVES", .RewardAmount = 1};
  Ads().SetAdsConfig({{LIVES, once}});
  ASSERT_EQ(Ads().RequestAd(LIVES), Result::Ok);
  game.StepSeconds(0.5);
  Ads().ShowAd(LIVES);
  ASSERT_EQ(Ads().RequestAd(LIVES), Result::Ok);  // waits for the next advertisement
  TestAds::End(finger, true);
  Heard<AdsManagerUpdateEvent> updates;
  game.StepSeconds(0.5);
  for (const auto& each : updates.events)
    EXPECT_NE(each.AdStatus, AdsManagerUpdateEvent::Status::READY);
}

/// The makers may leave the amount out.
TEST_F(AdsTest, AnAdvertisementWithoutARewardIsNotOffered) {
  TestAds::Allow({{LIVES, "LIVES", 0}, {MOVES, "MOVES", 3}, {POST_LEVEL_SEQUENCE, "LIVES", 0}});
  Heard<AdsManagerUpdateEvent> updates;
  for (AdPlacement placement : {LIVES, MOVES, POST_LEVEL_SEQUENCE}) Ads().RequestAd(placement);
  game.StepSeconds(0.5);
  ASSERT_EQ(updates.Count(), 2u);
  EXPECT_EQ(updates.events[0].AdPlacement, MOVES);
  EXPECT_EQ(updates.events[1].AdPlacement, POST_LEVEL_SEQUENCE) << "it pays the win's coins again";
}

TEST_F(AdsTest, MusicComesBackWhenNothingCanBeShown) {
  TestAds::Allow({{LIVES, "LIVES", 1}});
  Ref<MusicPlayer> music = AudioManager::Instance()->GlobalMusicPlayer();
  auto isPlaying = [&] { return music->IsMusicPlaying(AudioIdentifier::MAP_MUSIC); };
  LocalAdvertisements::Instance().SetBroken(true);
  music->PlayMapMusic();
  ASSERT_TRUE(game.StepUntil(isPlaying));
  Ads().RequestAd(LIVES);
  game.StepSeconds(0.5);
  Ads().ShowAd(LIVES);
  game.StepSeconds(3);
  EXPECT_TRUE(isPlaying());
}

TEST(AdConfigTest, ARewardIsFixedOrDrawn) {
  auto rewards = [](const AdConfig& config) {
    std::set<std::string> drawn;
    for (int i = 0; i < 60; ++i) drawn.insert(WriteJson(ToValue(config.GenerateAdReward())));
    return drawn;
  };
  using testing::ElementsAre;
  EXPECT_THAT(rewards({.RewardType = "A", .RewardAmount = 3}), ElementsAre(R"({"A":3})"));
  EXPECT_THAT(rewards({.RewardType = "A", .RewardAmount = -5}), ElementsAre(R"({"A":0})"));
  EXPECT_THAT(rewards({}), ElementsAre("{}"));
  EXPECT_THAT(
      rewards({.RewardType = "Z", .RandomRewardMap = ParseJson(R"({"A":1,"B":{"C":2,"D":3}})")}),
      ElementsAre(R"({"A":1})", R"({"C":2})", R"({"D":3})"));
  EXPECT_THAT(rewards({.RandomRewardMap = ParseJson(R"({"B":[{"A":1},{"A":2},{"C":1}]})")}),
              ElementsAre(R"({"A":3,"C":1})"));
}

}  // namespace
