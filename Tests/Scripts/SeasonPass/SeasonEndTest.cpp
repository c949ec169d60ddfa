// What happens to a season's prizes and pass when it ends.

#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/SeasonPass/ShownSeason.h"
#include "Tests/Scripts/SeasonPass/SeasonPassTest.h"

namespace {

using PlayerKeyValue::Key;

class SeasonEndTest : public SeasonPassTest {
 protected:
  void SetUp() override {
    SeasonPassTest::SetUp();
    Take({Season("A"), Season("B", 1)});
    ASSERT_EQ(Manager().CurrentEvent()->Id, "A");
  }
  /// Ends season A with the game open, until season B runs.
  void EndSeason() {
    Pass(Day + 1000);
    game.StepSeconds(1);
    ASSERT_TRUE(Manager().CurrentEvent());
    ASSERT_EQ(Manager().CurrentEvent()->Id, "B");
  }
  static int FarewellsQueued() {
    int count = 0;
    const CommandQueue& queue = CommandQueue::Instance();
    for (const auto& command : queue.Commands())
      count +=
          !command->IsExpired() && command->Type() == CommandQueue::CommandType::LIVE_OPS_EVENT_END;
    if (auto current = queue.CurrentCommand())
      count += current->Type() == CommandQueue::CommandType::LIVE_OPS_EVENT_END;
    return count;
  }
  /// The last event of this kind that was reported.
  static Value Reported(const std::string& name) {
    Value last;
    for (const auto& event : Backend().Analytics().Events())
      if (event.Name == name) last = event.Parameters;
    return last;
  }
};

TEST_F(SeasonEndTest, KeepsTheLastSeasonsPrizesUntilTheyAreClaimed) {
  Win();
  Manager().SetPrizeAsClaimed(0, false);
  ShownSeason season = ShownSeason::Current();
  EndSeason();
  EXPECT_TRUE(Manager().HasPreviousEvent());
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "A");
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));
  EXPECT_EQ(season.Data().badges, 3) << "a screen that has stayed open";
  EXPECT_TRUE(ShownSeason::Current().IsFarewell());

  Win();  // counts for the new season, and keeps the old one
  EXPECT_EQ(Reached().badges, 3);
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "A");
  Manager().SetPrizeAsClaimed(0, true);
  EXPECT_FALSE(Reached().claimedPaidPrizes);

  Manager().DeleteCachedSeason();
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "B");
  EXPECT_FALSE(Manager().IsPrizeClaimed(0, false));
  EXPECT_FALSE(Manager().Session().HasAnyAnimation());
  EXPECT_NE(PlayerKeyValue::GetStringValue(Key::BakingPrizeCachedConfig).find("\"B\""),
            std::string::npos)
      << "that win must not be lost with season B";
}

TEST_F(SeasonEndTest, ReportsEachSeasonsProgressAsItsOwn) {
  PlayerEventData::GetEventData("A").currentLevelIndex = 2;
  Win();
  EndSeason();
  Win();
  const Value badges = Reported("season_pass_badges_earned");
  EXPECT_EQ(badges["event_id"], "B");
  EXPECT_EQ(badges["season_pass_current_level"], 1);

  Manager().SetPrizeAsClaimed(0, false);
  const Value claim = Reported("season_pass_claim_prize");
  EXPECT_EQ(claim["event_id"], "A");
  EXPECT_EQ(claim["season_pass_current_level"], 3);
  EXPECT_EQ(claim["season_pass_current_tier"], 1);
  EXPECT_EQ(claim["unclaimed_prize_count"], 2);

  CommandQueue::Instance().FlushCommandQueue();
  Take({Season("B")});  // the next start says farewell again
  const Value end = Reported("season_pass_end");
  EXPECT_EQ(end["event_id"], "A");
  EXPECT_EQ(end["season_pass_current_level"], 3);
  EXPECT_EQ(end["unclaimed_prize_count_free"], 2);

  for (int win = 0; win < 3; ++win) Win();  // to level 1, whose prizes are not those of A
  const Value level = Reported("season_pass_level_status");
  EXPECT_EQ(level["unclaimed_prizes_free"], 2);
  EXPECT_EQ(level["wins_for_pass_level_completed"], 4);
}

TEST_F(SeasonEndTest, SaysFarewellOnce) {
  Win();
  EndSeason();
  Take({Season("B")});
  Take({Season("B")});
  EXPECT_EQ(FarewellsQueued(), 1);
}

/// A farewell may wait for long, until the player is free on the map.
TEST_F(SeasonEndTest, AWaitingFarewellIsDroppedOnceNothingIsLeftOfTheSeason) {
  SeasonPassEventConfig lengthened = Season("A");
  lengthened.EndTimeUtc += 2 * Day;
  Win();
  EndSeason();
  ASSERT_EQ(FarewellsQueued(), 1);
  Take({lengthened});
  EXPECT_EQ(FarewellsQueued(), 0);

  Pass(2 * Day);
  game.StepSeconds(1);
  ASSERT_EQ(FarewellsQueued(), 1);
  PlayerRecord().activeEvents["A"].rewardClaimed = true;  // on another device
  Events::Raise(RecordTakenOverEvent());
  EXPECT_EQ(FarewellsQueued(), 0);
}

TEST_F(SeasonEndTest, CallsNobodyBackWhoHasTakenLeave) {
  for (bool hasTakenLeave : {false, true}) {
    Take({Season(hasTakenLeave ? "D" : "C")});
    Win();
    PlayerEventData::GetEventData(Manager().CurrentEvent()->Id).rewardClaimed = hasTakenLeave;
    int before = FarewellsQueued();
    Pass(Day + 1000);
    game.StepSeconds(1);
    EXPECT_EQ(FarewellsQueued() - before, hasTakenLeave ? 0 : 1);
  }
}

/// The season was lengthened while the player, offline, saw its farewell.
TEST_F(SeasonEndTest, KeepsWhatIsWonInASeasonThatGoesOnAfterItsFarewell) {
  SeasonPassEventConfig lengthened = Season("A");
  lengthened.EndTimeUtc += 2 * Day;
  Win();
  EndSeason();
  Manager().DeleteCachedSeason();
  Take({lengthened});
  ASSERT_EQ(Manager().CurrentEvent()->Id, "A");
  for (int win = 0; win < 4; ++win) Win();
  Pass(2 * Day);
  game.StepSeconds(1);
  ASSERT_TRUE(Manager().HasPreviousEvent());
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));
  EXPECT_FALSE(Manager().IsPrizeClaimed(1, false));
}

/// At one start, the clock is a year ahead, so that the season is long over.
TEST_F(SeasonEndTest, GoesOnWhenTheClockThatHasEndedItIsPutRight) {
  const std::int64_t today = Clock::Utc();
  const SeasonPassEventConfig season = Season("A");
  Manager().OnPurchaseSuccess(false);
  for (int win = 0; win < 30; ++win) Win();
  ASSERT_TRUE(Reached().megaPrizeAvailable);
  Clock::SetUtc(today + 365 * Day);
  Take({});
  game.Step(2);
  EXPECT_EQ(FarewellsQueued(), 1);
  EXPECT_EQ(ThePlayer().FullLives(), 5);
  Manager().DeleteCachedSeason();  // prizes are left behind, after a question
  CommandQueue::Instance().FlushCommandQueue();

  Clock::SetUtc(today);
  Take({season});
  game.Step(2);
  EXPECT_EQ(Reached().currentLevelIndex, 3);
  EXPECT_TRUE(Manager().HasPremiumPass());
  EXPECT_EQ(ThePlayer().FullLives(), 8);
  EXPECT_EQ(ThePlayer().CurrentLives(), 8);
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(false));
  Win();
  Pass(Day + 1000);
  EXPECT_EQ(FarewellsQueued(), 1);
}

TEST_F(SeasonEndTest, APassBoughtAfterAFarewellStillBringsItsPrizes) {
  const SeasonPassEventConfig season = Season("A");
  Win();
  Take({});
  Manager().DeleteCachedSeason();
  Take({season});
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));
  Manager().OnPurchaseSuccess(false);
  EXPECT_FALSE(Manager().IsPrizeClaimed(0, true));
}

/// The last thing that a player does in a season may be to buy its pass.
TEST_F(SeasonEndTest, KeepsAPassThatWasBoughtAfterTheLastWin) {
  Win();
  Manager().OnPurchaseSuccess(false);
  EXPECT_EQ(ThePlayer().FullLives(), 8);
  EXPECT_EQ(ThePlayer().CurrentLives(), 8);
  EndSeason();
  EXPECT_TRUE(Manager().CurrentOrPreviousEventData()->hasQualified);
  EXPECT_FALSE(Manager().HasPremiumPass());
  EXPECT_EQ(ThePlayer().FullLives(), 5);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
}

/// The makers may change the number, or leave it out.
TEST_F(SeasonEndTest, NobodyHasFewerLivesThanWithoutThePass) {
  SeasonPassEventConfig season = Season("A");
  Manager().OnPurchaseSuccess(false);
  ThePlayer().SetCurrentLives(7);
  season.PremiumMaxLives = 6;
  Take({season});
  EXPECT_EQ(ThePlayer().CurrentLives(), 6) << "or the next win would take one";
  season.PremiumMaxLives = 0;
  Take({season});
  EXPECT_EQ(ThePlayer().FullLives(), 5);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(Manager().LivesWithPass(season), 5) << "what its offers promise";
}

TEST_F(SeasonEndTest, EndsTheLivesOfAPassWhoseSeasonHasEndedWithTheGameClosed) {
  PlayerRecord().bonusMaxLives = 3;
  PlayerRecord().PremiumBakingPassExpirationTimeMs = Now() - 1;
  Take({});
  EXPECT_EQ(PlayerRecord().bonusMaxLives, 0);
  // A new season's pass stays, while the old season's prizes wait.
  Take({Season("A")});
  Win();
  Take({Season("B")});
  Manager().OnPurchaseSuccess(false);
  Take({Season("B")});
  EXPECT_TRUE(Manager().HasPreviousEvent());
  EXPECT_EQ(PlayerRecord().bonusMaxLives, 3);
}

TEST_F(SeasonEndTest, GivesAPassThatWasPaidForBetweenSeasonsToTheNext) {
  Take({Season("B", 1)});
  Manager().ResetCurrentEvent();
  ThePlayer().ApplyRewardFromIapProduct(Economy().GetBundleInfo("SEASON_PASS_499")->GetProductId());
  Manager().OnPurchaseSuccess(false);
  EXPECT_EQ(Logged("Season pass purchased after event has ended."), 1);
  Take({Season("B")});
  EXPECT_TRUE(Manager().HasPremiumPass());
  Take({Season("C")});
  EXPECT_FALSE(Manager().HasPremiumPass()) << "only one was paid for";
}

TEST_F(SeasonEndTest, LosesOnlyASeasonThatCannotBeRead) {
  Win();
  PlayerKeyValue::SetStringValue(Key::BakingPassCachedPrizeData, "{\"badges\": 3, ");
  for (int i = 0; i < 3; ++i) EXPECT_FALSE(Manager().HasPreviousEvent());
  EXPECT_EQ(Logged("Unreadable season"), 1);
  EndSeason();
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "A") << "the record still has it";
  Take({Season("B")});
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "B");
  Win();
  EXPECT_EQ(Reached().badges, 3);
}

/// Another device has no copy, or one from before the claims.
TEST_F(SeasonEndTest, GoesByTheRecordWhateverTheCopyOnTheDeviceSays) {
  constexpr Key Copy[] = {Key::BakingPrizeCachedConfig, Key::BakingPassCachedPrizeData};
  Win();
  const std::string season = PlayerKeyValue::GetStringValue(Copy[0]);
  const std::string unclaimed = PlayerKeyValue::GetStringValue(Copy[1]);
  const auto takeOldCopy = [&] {
    PlayerKeyValue::SetStringValue(Copy[0], season);
    PlayerKeyValue::SetStringValue(Copy[1], unclaimed);
  };
  Manager().SetPrizeAsClaimed(0, false);
  for (Key key : Copy) PlayerKeyValue::DeleteValue(key);
  EndSeason();
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "A");
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));
  takeOldCopy();
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));

  Manager().SetPrizeAsClaimed(0, true);
  EXPECT_TRUE(PlayerRecord().activeEvents["A"].claimedPaidPrizes->at(0));
  EXPECT_NE(PlayerKeyValue::GetStringValue(Copy[1]), unclaimed);
  Manager().DeleteCachedSeason();
  takeOldCopy();
  EXPECT_EQ(Manager().CurrentOrPreviousEvent()->Id, "B") << "what is left behind is gone";
}

TEST_F(SeasonEndTest, LooksForPrizesThatWaitOnBothTracksAndInTheChest) {
  const auto fillChest = [](bool isFull) {
    PlayerEventData::GetEventData("A").megaPrizeAvailable = isFull;
  };
  Win();
  EXPECT_TRUE(Manager().HasUnclaimedPrizes(false));
  Manager().SetPrizeAsClaimed(0, false);
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(false));
  fillChest(true);
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(false)) << "only the pass opens it";
  fillChest(false);
  Manager().OnPurchaseSuccess(false);
  EXPECT_TRUE(Manager().HasUnclaimedPrizes(false));
  Manager().SetPrizeAsClaimed(0, true);
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(false));
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(true));
  fillChest(true);
  EXPECT_TRUE(Manager().HasUnclaimedPrizes(false));
}

}  // namespace
