#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/LifeAtStake.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class PlayerLivesTest : public PlayerTest {
 protected:
  static int MinutesTo(std::int64_t endMs) {
    return endMs == 0 ? 0 : static_cast<int>((endMs - Now() + Minute / 2) / Minute);
  }
};

TEST_F(PlayerLivesTest, SpentLivesComeBackOneEveryHalfHour) {
  ThePlayer().ConsumeLife();
  Pass(10 * Minute);
  ThePlayer().ConsumeLife();
  EXPECT_EQ(ThePlayer().CurrentLives(), 3);
  EXPECT_EQ(MinutesTo(PlayerRecord().nextLifeMs), 20);
  Pass(20 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 4);
  Pass(30 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(PlayerRecord().nextLifeMs, 0);
  EXPECT_FALSE(ThePlayer().PlayerLifeRefillClock());
}

TEST_F(PlayerLivesTest, LivesComeBackWhileTheGameIsAway) {
  struct Case {
    int lives, nextLifeIn, away, livesAfter, nextLifeAfter;
  };
  for (Case each : {Case{1, 5, 60, 3, 5},
                    {4, 5, 60, 5, 0},
                    {0, 20, 5, 0, 15},
                    {2, 500, 1, 2, 30},
                    {7, 5, 10, 5, 0}}) {
    PlayerRecord().currentLives = each.lives;
    PlayerRecord().nextLifeMs = Now() + each.nextLifeIn * Minute;
    StayAway(each.away * Minute);
    EXPECT_EQ(ThePlayer().CurrentLives(), each.livesAfter) << each.lives;
    EXPECT_EQ(MinutesTo(PlayerRecord().nextLifeMs), each.nextLifeAfter) << each.lives;
  }
  EXPECT_EQ(Logged("Life refill time 08:1"), 1);
}

/// After a pause, lives are counted before the back end has told the time.
TEST_F(PlayerLivesTest, AClockTurnedWhileTheGameIsAwayBringsNone) {
  constexpr std::int64_t Ahead = 5 * Hour;
  Backend().Functions().Replace("GET_SERVER_TIME", [](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, ValueMap{{"serverTime", Clock::Utc() - Ahead}}};
  });
  PlayerRecord().currentLives = 0;
  PlayerRecord().nextLifeMs = Now() + 20 * Minute;
  game.Hide();
  Clock::SetUtc(Clock::Utc() + Ahead);
  game.ShowAfter(60);
  game.Step(5);
  EXPECT_EQ(ThePlayer().CurrentLives(), 0);
}

/// As on a machine that has slept: the clock of the refill ends hours late.
TEST_F(PlayerLivesTest, ALateRefillCountsFromWhenItWasDue) {
  for (int i = 0; i < 4; ++i) ThePlayer().ConsumeLife();
  Pass(80 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 3);
  EXPECT_EQ(MinutesTo(PlayerRecord().nextLifeMs), 10);
  Pass(3 * Hour);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
}

TEST_F(PlayerLivesTest, OpeningTwiceRunsOneRefill) {
  ThePlayer().SetCurrentLives(2);
  ThePlayer().ConsumeLife();
  for (int i = 0; i < 2; ++i) Events::Raise(AppEvent{.EventType = AppEvent::Type::Open});
  Pass(30 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 2);
}

TEST_F(PlayerLivesTest, ARefillThatEndsWithFullLivesDoesNotHinderTheNext) {
  ThePlayer().ConsumeLife();
  ThePlayer().SetCurrentLives(5);
  Pass(30 * Minute);
  ThePlayer().ConsumeLife();
  Pass(30 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
}

TEST_F(PlayerLivesTest, TheRefillOfOneAccountGivesTheNextNoLife) {
  ThePlayer().ConsumeLife();
  Pass(20 * Minute);
  PlayerData other;
  other.currentLives = 1;
  other.nextLifeMs = Now() + 30 * Minute;
  PlayerSaveFile::Write("other", other);
  ASSERT_TRUE(Load("other"));
  Pass(15 * Minute);
  EXPECT_EQ(ThePlayer().CurrentLives(), 1);
}

TEST_F(PlayerLivesTest, TheRefillFollowsAReplyThatChangesTheLives) {
  struct Case {
    int lives, replyLives, replyNextLifeIn, spentMeanwhile, livesAfter, nextLifeAfter;
  };
  for (Case each : {Case{5, 2, 10, 0, 2, 10},
                    {3, 3, 10, 0, 3, 10},
                    {3, 5, 0, 0, 5, 0},
                    {3, 5, 10, 0, 5, 0},
                    {3, 5, 0, 1, 2, 30}}) {
    SCOPED_TRACE(Format("{0} lives, {1} in the reply", each.lives, each.replyLives));
    ThePlayer().RefillAllLives();
    while (ThePlayer().CurrentLives() > each.lives) ThePlayer().ConsumeLife();
    AnswerSyncWith(ValueMap{
        {"currentLives", each.replyLives},
        {"nextLifeMs", each.replyNextLifeIn == 0 ? 0 : Now() + each.replyNextLifeIn * Minute}});
    ThePlayer().DataSync();
    if (each.spentMeanwhile) ThePlayer().ConsumeLife();
    ASSERT_TRUE(game.StepUntilHeard<DataSyncCompleteEvent>());
    EXPECT_EQ(ThePlayer().CurrentLives(), each.livesAfter);
    EXPECT_EQ(MinutesTo(PlayerRecord().nextLifeMs), each.nextLifeAfter);
    EXPECT_EQ(ThePlayer().PlayerLifeRefillClock() != nullptr, each.nextLifeAfter != 0);
    Pass(each.nextLifeAfter * Minute);
    EXPECT_EQ(ThePlayer().CurrentLives(), std::min(each.livesAfter + 1, 5));
  }
}

TEST_F(PlayerLivesTest, UnlimitedTimesAreExtendedAndTellOfTheirTrueEnd) {
  const Items anHour{{"UNLIMITED_LIVES", Hour}, {"UNLIMITED_MATCHL_RANDOM_REPLACEMENT", Hour}};
  ThePlayer().ConsumeLife();
  ThePlayer().ApplyRewardFromMap(anHour);
  Pass(20 * Minute);
  ThePlayer().ApplyRewardFromMap(anHour);
  ThePlayer().ConsumeLife();
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_THAT(PlayerRecord().inventory, testing::IsEmpty());

  Heard<PlayerLivesUpdatedEvent> lives;
  Heard<PlayerUnlimitedBoosterUpdatedEvent> boosters;
  Pass(98 * Minute);
  EXPECT_TRUE(ThePlayer().HasInfiniteLives());
  EXPECT_EQ(lives.Count() + boosters.Count(), 0u);
  StayAway(Minute);  // the record that comes then tells of its lives, too
  lives.events.clear();
  Pass(Minute);
  EXPECT_FALSE(ThePlayer().HasInfiniteLives());
  EXPECT_EQ(lives.Count(), 1u);
  EXPECT_EQ(boosters.Count(), 1u);
}

TEST_F(PlayerLivesTest, ALevelRisksOnlyALifeThatItHasCostAndThatIsNotBackYet) {
  EXPECT_FALSE(LifeAtStake::Exists());
  ThePlayer().ConsumeLife();
  EXPECT_TRUE(LifeAtStake::Exists());
  ThePlayer().ActivateUnlimitedLives(TimeSpan::Hours(1));
  EXPECT_FALSE(LifeAtStake::Exists()) << "they have brought it back";

  ThePlayer().ConsumeLife();
  ThePlayer().SetCurrentLives(2);
  Pass(61 * Minute);
  EXPECT_FALSE(LifeAtStake::Exists()) << "it began while they were endless";
  ThePlayer().RefillAllLives();
  ThePlayer().ConsumeLife();
  Pass(29 * Minute);
  EXPECT_TRUE(LifeAtStake::Exists());
  Pass(Minute);
  EXPECT_FALSE(LifeAtStake::Exists()) << "another one has come";
}

class EventLivesTest : public PlayerLivesTest {
 protected:
  template <class Manager, class Config>
  void Run(Config config) {
    config.Id = config.SceneName = "climb";
    config.EndTimeUtc = Now() + 100 * Hour;
    config.LevelIds = {1, 2, 3, 4, 5};
    PlayerEventManager::Get<Manager>()->SetCurrentEvent(std::make_shared<Config>(config));
    RegionSectorManager::Instance()->SetEventSceneName(config.SceneName);
    MetaGameModeUtils::RefreshMetaGameMode();
    State() = {.maxEventLevel = 4, .eventLives = 3, .maxEventLives = 3};
  }
  static PlayerEventData& State() { return PlayerRecord().activeEvents["climb"]; }
  bool Consume() {
    bool isConsumed = Await([](auto done) { ThePlayer().ConsumeLife(done); });
    game.StepSeconds(2);  // the sync is answered
    return isConsumed;
  }
};

TEST_F(EventLivesTest, AnEventThatIsNotActiveHasNoLifeToSpend) {
  for (MetaGameMode mode : {MetaGameMode::LADDER, MetaGameMode::TLL}) {
    GameManager::Instance()->SetCurrentMetaGameMode(mode);
    EXPECT_FALSE(Consume());
  }
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
}

TEST_F(EventLivesTest, TheLadderGivesLivesBackOneByOne) {
  Run<LadderEventManager>(LadderEventConfig());
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(Consume());
  EXPECT_EQ(State().maxEventLevel, 0);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  Pass(30 * Minute);
  EXPECT_EQ(State().eventLives, 1);
  StayAway(40 * Minute);
  EXPECT_EQ(State().eventLives, 2);
  EXPECT_EQ(MinutesTo(State().nextEventLifeMs), 20);
  State().eventLives = 0;
  Pass(45 * Minute);
  EXPECT_EQ(State().eventLives, 1);
  EXPECT_EQ(MinutesTo(State().nextEventLifeMs), 5);
  ThePlayer().IncreaseEventLife("climb", 2);
  EXPECT_EQ(State().nextEventLifeMs, 0);
}

/// Life by life, it would take years.
TEST_F(EventLivesTest, ADamagedRecordDoesNotHoldTheGameUp) {
  Run<LadderEventManager>(LadderEventConfig());
  State().eventLives = 0;
  State().maxEventLives = std::numeric_limits<int>::max();
  State().nextEventLifeMs = std::numeric_limits<std::int64_t>::min();
  ThePlayer().ReplayPlayerClocks();
  EXPECT_LE(MinutesTo(State().nextEventLifeMs), 30);
}

TEST_F(EventLivesTest, ARefillThatAPauseStoppedDoesNotHinderTheNext) {
  Run<LadderEventManager>(LadderEventConfig());
  Consume();
  State().eventLives = 3;
  StayAway(Minute);
  Consume();
  Pass(30 * Minute);
  EXPECT_EQ(State().eventLives, 3);
}

TEST_F(EventLivesTest, TheTenLayersGiveAllLivesBackAfterTheLastOrForCoins) {
  TenLayerLadderEventConfig config;
  config.lifeRefillCostBundleId = "FIVE_MOVES_2";
  config.LifeResetTime = 2 * Hour;
  Run<TenLayerLadderEventManager>(config);
  for (int position : {4, 4, 0}) {
    EXPECT_EQ(State().nextEventLifeMs, 0);
    EXPECT_TRUE(Consume());
    EXPECT_EQ(State().maxEventLevel, position);
  }
  StayAway(Hour);
  EXPECT_EQ(State().eventLives, 0);
  Pass(Hour);
  EXPECT_EQ(State().eventLives, 3);

  State().eventLives = 0;
  ThePlayer().ReplayTenLayerLadderEventLivesClock();
  EXPECT_EQ(MinutesTo(State().nextEventLifeMs), 120);
  PlayerRecord().inventory = Economy().GetBundleInfo("FIVE_MOVES_2")->Cost;
  ThePlayer().RequestTenLayerRefillEventLives({});
  EXPECT_EQ(State().eventLives, 3);
  EXPECT_EQ(State().nextEventLifeMs, 0);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
}

}  // namespace
