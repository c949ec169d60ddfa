#include "Engine/Animation/Figure.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using LifeRefillTest = PlayerTest;
using Refill = LifeRefillPopupController;

std::string PartsOf(const LivesOffer& offer) {
  const std::pair<const char*, bool> parts[] = {
      {" message", offer.message}, {" counter", offer.counter}, {" endless", offer.unlimitedIcon},
      {" buy", offer.buy},         {" claim", offer.claim},     {" close", offer.close},
      {" connect", offer.connect}, {" hub", offer.socialHub},   {" friends", offer.askFriends},
      {" inbox", offer.inbox},     {" join", offer.joinTeam},   {" team", offer.askTeam}};
  std::string shown;
  for (const auto& [name, isShown] : parts) shown += isShown ? name : "";
  return shown.substr(1);
}

TEST(LifeRefillRules, TheOfferFitsTheSituation) {
  const std::pair<LivesSituation, const char*> cases[] = {
      {{}, "counter buy close connect"},
      {{.claimsFreeLife = true, .hasLivesInInbox = true, .areTeamsUnlocked = true},
       "message counter claim"},
      {{.isFull = true, .areTeamsUnlocked = true}, "message counter close connect join"},
      {{.isFull = true, .areTeamsUnlocked = true, .hasTeam = std::nullopt},
       "message counter close connect"},
      {{.isUnlimited = true, .areTeamsUnlocked = true, .hasTeam = true, .isConnected = true},
       "endless close friends team"},
      {{.hasLivesInInbox = true, .areTeamsUnlocked = true, .isAppleLoginSupported = true},
       "counter buy close hub inbox"},
      {{.isOnMap = false, .isStartUpCompleted = false, .areTeamsUnlocked = true},
       "message counter buy close"},
      {{.mode = MetaGameMode::TLL,
        .isUnlimited = true,
        .hasLivesInInbox = true,
        .areTeamsUnlocked = true},
       "buy close"},
  };
  for (const auto& [situation, parts] : cases) EXPECT_EQ(PartsOf(LivesOfferIn(situation)), parts);
}

TEST_F(LifeRefillTest, CoinsFromTheStoreBuyTheRefillAtOnceUnlessLivesCameWithThem) {
  for (bool bringsLives : {false, true}) {
    ThePlayer().SetCurrentLives(0);
    PlayerRecord().inventory = {};
    Show<Refill>([](Refill& popup) { popup.Init(false); });
    Ref<Refill> popup = World::FindAny<Refill>();
    PlayerRecord().inventory = {{"HARD_CURRENCY", 1000}};
    if (bringsLives) ThePlayer().RefillAllLives();
    popup->StorePopupPurchaseSucceeded();
    EXPECT_FALSE(IsOpen<Refill>());
    EXPECT_EQ(ThePlayer().CurrentLives(), 5);
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), bringsLives ? 1000 : 100);
  }
}

TEST_F(LifeRefillTest, DizIsSadWhileThereIsNoLife) {
  ThePlayer().SetCurrentLives(1);
  Show<Refill>([](Refill& popup) { popup.Init(false); });
  Ref<Figure> diz = World::FindAny<Refill>()->Object()->GetBelow<Figure>();
  std::string_view eager = diz->Playing();
  for (int lives : {0, 1}) {
    ThePlayer().SetCurrentLives(lives);
    Events::Raise(PlayerLivesUpdatedEvent());
    EXPECT_EQ(diz->Playing() == eager, lives > 0);
  }
}

TEST_F(LifeRefillTest, AnAdvertisementPaysOnlyWhenWatchedAndNeverMoreThanFit) {
  TestAds::Allow({{AdPlacement::LIVES, "LIVES", 4}});
  ThePlayer().SetCurrentLives(3);
  ThePlayer().StartALifeRefillClock();
  for (bool isWatched : {false, true}) {
    Show<Refill>([](Refill& popup) { popup.Init(false); });
    finger.Tap("Watch");
    TestAds::End(finger, isWatched);
    EXPECT_EQ(ThePlayer().CurrentLives(), isWatched ? 5 : 3);
    EXPECT_EQ(IsOpen<Refill>(), !isWatched);
  }
}

TEST_F(LifeRefillTest, ItsOpeningAndItsButtonsAreRecordedWithThoseThatAreShown) {
  auto records = std::make_shared<std::vector<std::string>>();
  AnalyticsManager::SetRecorder([records](AnalyticsEventType type, const Value& told) {
    if (type == AnalyticsEventType::lives_popup)
      records->push_back(told["button_clicked"].ToText() + " of " + told["button_show"].ToText());
  });
  ThePlayer().SetCurrentLives(0);
  Show<Refill>([](Refill& popup) { popup.Init(false); });
  finger.Tap("Buy");
  EXPECT_THAT(*records,
              testing::ElementsAre(" of buy,close,fbconnect", "buy of buy,close,fbconnect"));
}

}  // namespace
