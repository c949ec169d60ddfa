#include "Engine/Content/ContentFiles.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelFlow/Lose/PostLevelLosePopupController.h"
#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"
#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using testing::ElementsAre;
using PreLevel = PreLevelPopupController;
using Lose = PostLevelLosePopupController;

class LevelStartTest : public PlayerTest {
 protected:
  static constexpr int Level = 16;
  static constexpr BoosterType Rocket = BoosterType::MATCH4_RANDOM_REPLACEMENT,
                               Bomb = BoosterType::MATCHL_RANDOM_REPLACEMENT,
                               Wheel = BoosterType::MATCH5_RANDOM_REPLACEMENT;

  void SetUp() override {
    PlayerTest::SetUp();
    ThePlayer().SetHighestCompletedLevelId(Level - 1);
    LevelManager::Instance().GetLevelProfile(
        Level, [](auto level) { level->PrelevelBoosters = {Wheel, Rocket, Bomb}; });
    MetaGameModeUtils::RefreshMetaGameMode();  // as the way to the map does
  }

  void Open(int levelId = Level) {
    answers = 0;
    PreLevel::OpenPopup(levelId, GameManager::Instance()->CurrentMetaGameMode(),
                        [this](Ref<PreLevel> opened) { popup = opened, ++answers; });
    game.StepSeconds(1);
  }
  static Ref<PrelevelBoosterComponent> SlotAt(int place) {
    return World::FindAny<PrelevelBoosterRow>()
        ->Object()
        ->GetAllBelow<PrelevelBoosterComponent>()
        .at(place);
  }
  static std::vector<BoosterType> Selected() {
    return World::FindAny<PrelevelBoosterRow>()->SelectedBoosters();
  }
  void Play() {
    finger.Tap("PreLevelPopupController/Play");
    ASSERT_TRUE(game.StepUntilHeard<GameModeBannerFinishedEvent>());
    game.StepSeconds(4);
  }
  void LoseLevel() {
    BoardManager::Instance()->HandleLevelLoss(false);
    ASSERT_TRUE(IsOpen<Lose>());
  }
  static LevelInfo& Coming() { return ThePlayer().LastPlayedLevel(); }

  Ref<PreLevel> popup;
  int answers = 0;
};

TEST_F(LevelStartTest, OnlyBoostersThatAreOwnedOrBoughtAreTakenAlongAndPaidOnce) {
  PlayerRecord().inventory = {{ToText(Wheel), 2}, {"HARD_CURRENCY", 5000}};
  Open();
  finger.Tap(SlotAt(2));
  finger.Tap(SlotAt(1));
  ASSERT_TRUE(IsOpen<BoosterPurchasePopupController>());
  finger.Press("Escape");
  finger.Wait(1);
  EXPECT_THAT(Selected(), ElementsAre(Wheel));

  finger.Tap(SlotAt(0));
  finger.Wait(1);
  finger.Tap("Buy");
  finger.Wait(1);
  EXPECT_THAT(Selected(), ElementsAre(Rocket, Wheel));
  Play();
  EXPECT_EQ(ThePlayer().CurrentLives(), 4);
  EXPECT_EQ(ThePlayer().GetItemBalance(ToText(Rocket)), 2);
  EXPECT_EQ(ThePlayer().GetItemBalance(ToText(Wheel)), 1);
}

TEST_F(LevelStartTest, ATapWherePlayIsNotSeenYetSpendsNoLife) {
  Open();
  Vector2 play = Fingertip::Spot("PreLevelPopupController/Play").Pixels();
  finger.Press("Escape");
  finger.Wait(1);

  PreLevel::OpenPopup(Level, GameManager::Instance()->CurrentMetaGameMode(), {});
  ASSERT_TRUE(game.StepUntil([] { return UIManager::Instance()->IsPopupActive<PreLevel>(); }));
  finger.Tap(play);
  finger.Wait(1);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  Play();
}

TEST_F(LevelStartTest, AnUnlimitedBoosterIsSelectedUntilItsTimeIsUp) {
  constexpr BoosterType Unlimited = BoosterType::UNLIMITED_MATCHL_RANDOM_REPLACEMENT;
  for (int taps : {0, 1}) {
    ThePlayer().ActivateUnlimitedBooster(ToText(Unlimited), TimeSpan::Minutes(1));
    Open();
    if (taps > 0) finger.Tap(SlotAt(1));
    EXPECT_THAT(Selected(), ElementsAre(Unlimited));
    taps > 0 ? StayAway(2 * Minute) : Pass(2 * Minute);
    game.StepSeconds(1);
    EXPECT_THAT(Selected(), ElementsAre());
    EXPECT_EQ(SlotAt(1)->Type(), Bomb);
    EXPECT_FALSE(IsOpen<BoosterPurchasePopupController>());
  }
}

TEST_F(LevelStartTest, AnAdvertisementGivesABoosterThatIsNotChosenYetAndLeavingLosesIt) {
  PlayerRecord().inventory = {{ToText(Rocket), 1}, {ToText(Wheel), 1}};
  TestAds::Allow({{AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
  Open();
  finger.Tap(SlotAt(0));
  finger.Tap(SlotAt(2));
  finger.Tap("Watch");
  TestAds::End(finger, true);
  EXPECT_THAT(Selected(), ElementsAre(Rocket, Bomb, Wheel));

  for (const char* answer : {"Dismiss", "Confirm"}) {
    EXPECT_TRUE(IsOpen<PreLevel>());
    EXPECT_EQ(Coming().AdGrantedBooster, Bomb);
    finger.Press("Escape");
    finger.Wait(1);
    finger.Tap(answer);
  }
  EXPECT_FALSE(IsOpen<PreLevel>());
  EXPECT_EQ(Coming().AdGrantedBooster, BoosterType::INVALID);
}

TEST_F(LevelStartTest, ABoosterFromAnAdvertisementWaitsForALevelIfAnotherMapComesFirst) {
  TestAds::Allow({{AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
  Coming().AdGrantedBooster = Bomb;
  Open();
  EXPECT_THAT(Selected(), ElementsAre(Bomb));
  EXPECT_FALSE(popup->Object()->GetAllBelow<AdOfferPanel>().at(0)->IsOut());
  Play();
  EXPECT_EQ(Coming().AdGrantedBooster, BoosterType::INVALID) << "it is on the board";
}

TEST_F(LevelStartTest, AnEventThatEndsTakesTheQuestionAboutABoosterAlong) {
  Open();
  Coming().AdGrantedBooster = Bomb;
  finger.Press("Escape");
  finger.Wait(1);
  ASSERT_TRUE(IsOpen<MessagePopupController>());
  Events::Raise(MetaGameModeUpdatedEvent{.New = MetaGameMode::LADDER});
  finger.Wait(1);
  EXPECT_FALSE(IsOpen<MessagePopupController>());
}

TEST_F(LevelStartTest, NoAdvertisementIsOfferedWhereItsBoosterIsOfNoUse) {
  auto isOffered = [&] {
    Open();
    return popup->Object()->GetAllBelow<AdOfferPanel>().at(0)->IsOut();
  };
  TestAds::Allow({{AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
  ThePlayer().SetCurrentLives(0);
  EXPECT_FALSE(isOffered());
  ThePlayer().SetCurrentLives(1);
  for (const std::string& itemId : Constants::UnlimitedPreLevelBoostersId()) {
    EXPECT_TRUE(isOffered());
    ThePlayer().ActivateUnlimitedBooster(itemId, TimeSpan::Hours(1));
  }
  EXPECT_FALSE(isOffered());
}

TEST_F(LevelStartTest, AnAdvertisementGivesNoBoosterThatIsFreeAnyway) {
  PlayerRecord().inventory = {{ToText(Wheel), 1}};
  for (BoosterType type : {Rocket, Bomb})
    ThePlayer().ActivateUnlimitedBooster(ToText(Booster::UnlimitedAlias(type)), TimeSpan::Hours(1));
  TestAds::Allow({{AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
  Open();
  finger.Tap(SlotAt(2));
  finger.Tap("Watch");
  TestAds::End(finger, true);
  EXPECT_EQ(Coming().AdGrantedBooster, Wheel);

  LevelManager::Instance().GetLevelProfile(Level,
                                           [](auto level) { level->PrelevelBoosters = {Rocket}; });
  Open();
  EXPECT_FALSE(popup->Object()->GetAllBelow<AdOfferPanel>().at(0)->IsOut());
}

TEST_F(LevelStartTest, AnAdvertisementPaysThoughItsLevelHasGoneMeanwhile) {
  TestAds::Allow({{AdPlacement::PREGAME, "RANDOM_BOOSTER", 1}});
  Open();
  finger.Tap("Watch");
  Events::Raise(MetaGameModeUpdatedEvent{.New = MetaGameMode::LADDER});
  TestAds::End(finger, true);
  EXPECT_FALSE(IsOpen<PreLevel>());
  EXPECT_EQ(PlayerRecord().inventory, (Items{{ToText(Rocket), 1}}));
}

TEST_F(LevelStartTest, ALevelThatCannotBeHadIsAskedForAgainUntilThePlayerGivesUp) {
  Open(9999);
  finger.Tap("Confirm");
  finger.Wait(1);
  EXPECT_EQ(Logged("OpenPopup failed to load level: 9999"), 2);
  EXPECT_EQ(answers, 0);
  finger.Tap("MessagePopupController/Close");
  EXPECT_FALSE(IsOpen<PopupController>());
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(popup);
}

TEST_F(LevelStartTest, ItOpensAndPlaysThoughItsGoalsAndSlotsCannotBeMade) {
  ContentFiles::Add("test", {{"Templates/PrelevelGoalComponent.json", "{"},
                             {"Templates/PrelevelBoosterComponent.json", "{"}});
  Open();
  bool isAnswered = false;
  popup->GetPrelevelBoosterComponent(Rocket, [&](auto slot) { isAnswered = !slot; });
  EXPECT_TRUE(isAnswered);
  Play();
}

TEST_F(LevelStartTest, WithoutALifeItWaitsUnderTheLivesUntilThePlayerIsSomebodyElse) {
  ThePlayer().SetCurrentLives(0);
  Open();
  finger.Tap("PreLevelPopupController/Play");
  EXPECT_TRUE(IsOpen<LifeRefillPopupController>());
  EXPECT_TRUE(IsOpen<PreLevel>());
  Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
  EXPECT_FALSE(IsOpen<PreLevel>());
}

TEST_F(LevelStartTest, TheLeagueIsNotPlayedOffline) {
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::LEAGUE);
  Open();
  GoOffline();
  finger.Tap("PreLevelPopupController/Play");
  EXPECT_FALSE(IsOpen<PreLevel>());
  EXPECT_TRUE(IsOpen<MessagePopupController>());
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  Open();
  EXPECT_FALSE(IsOpen<PreLevel>());
}

TEST_F(LevelStartTest, ItLeavesForAnEventsPopupAndWhenTheModeChanges) {
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT);
  Open();
  EXPECT_TRUE(IsOpen<PreLevel>());
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT | MetaGameMode::TE);
  EXPECT_FALSE(IsOpen<PreLevel>());

  PlayerRecord().maxLevelId = 60;
  TeamEventConfig orders{{.Id = "orders", .EndTimeUtc = Now() + Hour}};
  orders.EnrolledUsers = {UserId()};
  PlayerEventManager::Get<TeamEventManager>()->SetCurrentEvent(
      std::make_shared<TeamEventConfig>(orders));
  Open();
  popup->OnGuildEventInfoPressed();
  EXPECT_TRUE(IsOpen<GuildManagerPopupController>());
  EXPECT_FALSE(IsOpen<PreLevel>());
}

TEST_F(LevelStartTest, ItStaysThoughTheEventsHaveChangedWhileTheLevelWasDownloaded) {
  const MetaGameMode before = GameManager::Instance()->CurrentMetaGameMode() | MetaGameMode::TE;
  PreLevel::OpenPopup(Level, before, {});
  game.StepSeconds(1);
  MetaGameModeUtils::RefreshMetaGameMode();  // as after each synchronisation
  finger.Wait(1);
  EXPECT_TRUE(IsOpen<PreLevel>());
}

TEST_F(LevelStartTest, TheBannerEndsOnceHoweverItIsHurried) {
  Heard<GameModeBannerFinishedEvent> finished;
  Open();
  finger.Tap("PreLevelPopupController/Play");
  ASSERT_TRUE(game.StepUntil([] { return !!World::FindAny<GameModeBannerPopupController>(); }));
  game.Step(10);
  Ref<GameModeBannerPopupController> banner = World::FindAny<GameModeBannerPopupController>();
  banner->OnSkip();
  game.Step(5);
  banner->OnSkip();
  game.StepSeconds(0.6);
  EXPECT_EQ(finished.Count(), 1u);
  game.StepSeconds(3);
  EXPECT_EQ(finished.Count(), 1u);
}

TEST_F(LevelStartTest, ARetryTakesTheAdvisedAndTheChosenBoostersForALife) {
  Open();
  Play();
  PlayerRecord().inventory = {{ToText(Rocket), 1}, {ToText(Wheel), 1}};
  Show<Lose>([](Lose& lose) {
    lose.Init(*LevelManager::Instance().CurrentLevelInfo(), MetaGameMode::DEFAULT, false, Wheel);
  });
  finger.Tap(SlotAt(0));
  finger.Tap("Retry");
  EXPECT_THAT(Coming().PrelevelBoosters, ElementsAre(Rocket, Wheel));
  EXPECT_EQ(ThePlayer().CurrentLives(), 3);
  EXPECT_TRUE(game.StepUntilHeard<GameModeBannerFinishedEvent>());
}

TEST_F(LevelStartTest, ARetryWithoutALifeOffersLivesOrLeadsToTheFreeRefillOnTheMap) {
  Open();
  Play();
  ThePlayer().SetCurrentLives(0);
  LoseLevel();
  finger.Tap("Retry");
  EXPECT_TRUE(IsOpen<LifeRefillPopupController>());
  finger.Press("Escape");
  EXPECT_TRUE(IsOpen<Lose>());

  PlayerRecord().inventory = {{"FREE_REFILL", 1}};
  finger.Tap("Retry");
  EXPECT_TRUE(game.StepUntil([] { return !BoardManager::Instance()->CurrentSession(); }));
}

TEST_F(LevelStartTest, TheHeartIsBrokenOnlyWhenTheLossHasCostALife) {
  auto heart = [] {
    return World::FindAny<Lose>()->Object()->Find("Outcome/Well/Heart")->Get<Image>()->GetSprite();
  };
  Open();
  Play();
  LoseLevel();
  EXPECT_EQ(heart().Key(), "heart_broken");

  ThePlayer().ActivateUnlimitedLives(TimeSpan::Hours(1));
  finger.Tap("Retry");
  ASSERT_TRUE(game.StepUntilHeard<GameModeBannerFinishedEvent>());
  game.StepSeconds(1);
  LoseLevel();
  EXPECT_EQ(heart().Key(), "heart");
}

}  // namespace
