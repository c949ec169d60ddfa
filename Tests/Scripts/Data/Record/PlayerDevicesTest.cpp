// The player continues on another device, and comes back to this one.

#include "Engine/Data/Json.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using PlayerKeyValue::Key;

class PlayerDevicesTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Backend().Functions().Called.Add(
        [sent = sent](const FunctionCall& call) { *sent += call.Name == "dataSync"; });
  }
  static PlayerData Stored() {
    return ToRecord<PlayerData>(
        ParseJson(Backend().Tables().First("SELECT json FROM records").ToText()));
  }
  /// Continues this device's record on another one.
  static void PlayOnOtherDevice(const std::function<void(PlayerData&)>& play, ValueMap notes = {}) {
    PlayerData record = Stored();
    record.Ledger.Device = "other";
    play(record);
    Value sent = ToValue(record);
    sent["Ledger"]["Notes"] = std::move(notes);
    Backend().Cloud().AnswerAs(UserId(), Clock::Utc(),
                               {"dataSync", {{"PLAYER_DATA", WriteJson(sent)}}});
  }

  std::shared_ptr<int> sent = std::make_shared<int>();
};

TEST_F(PlayerDevicesTest, WhatHasChangedIsSentAsTheGameGoesWhateverElseIsOnItsWay) {
  Backend().SetDelay(60);
  ThePlayer().DataSync();
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7);
  game.Hide();
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
  EXPECT_EQ(*sent, 2);
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Terminated});
  EXPECT_EQ(*sent, 2) << "nothing has changed since";
}

TEST_F(PlayerDevicesTest, WhatHasChangedIsSentAsTheGameGoesAlsoAfterALongLevel) {
  ASSERT_TRUE(Sync());
  Clock::Pass(2 * 60 * 60);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7);
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Terminated});
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
}

TEST_F(PlayerDevicesTest, WhatWasWonOfflineIsSentAtTheReturnAndOnlyOnce) {
  ASSERT_TRUE(Sync());
  const auto goOnline = [&] {
    Backend().SetOffline(false);
    GameManager::Instance()->SetOffline(false);
    game.StepSeconds(3);
  };
  GoOffline();
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7);
  std::shared_ptr<void> start = StartupAnswer::Await();
  *sent = 0;
  goOnline();
  EXPECT_EQ(*sent, 0) << "the start is still to be answered";
  start.reset();
  game.StepSeconds(3);
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
  GoOffline();
  goOnline();
  EXPECT_EQ(*sent, 1) << "nothing has changed since";
}

TEST_F(PlayerDevicesTest, GoesOnFromWhereTheOtherDeviceHasLeftOff) {
  ASSERT_TRUE(Sync());
  PlayerKeyValue::SetBoolValue(Key::InfiniteStreakLeagueResetBeansOnRestart, true);
  PlayerKeyValue::SetLongValue(Key::LastWelcomeBackCheckTime, 1);
  Heard<IdentityChangeMapRefreshEvent> maps;
  game.Hide();
  PlayOnOtherDevice([](PlayerData& record) { record.playerName = "Willow"; });
  game.ShowAfter(60);
  game.StepSeconds(5);
  EXPECT_EQ(PlayerRecord().playerName, "Willow");
  EXPECT_EQ(maps.Count(), 1u);
  EXPECT_FALSE(PlayerKeyValue::GetBoolValue(Key::InfiniteStreakLeagueResetBeansOnRestart));
  EXPECT_GT(PlayerKeyValue::GetLongValue(Key::LastWelcomeBackCheckTime), 1);

  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7);
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
  EXPECT_EQ(Stored().playerName, "Willow");
}

/// Phones back up the game's files, and restore them when the game is installed again.
TEST_F(PlayerDevicesTest, ARestoredBackupTakesNothingOfWhatWasWonSince) {
  ASSERT_TRUE(Sync());
  const std::string file = Constants::PlayerDataPath + UserId();
  const std::string backup = Files::Read(file).value();
  for (int coins : {3, 4}) {
    ThePlayer().ModifyItemBalance("HARD_CURRENCY", coins);
    ASSERT_TRUE(Sync());
  }
  Files::Write(file, backup);
  ASSERT_TRUE(Load());
  EXPECT_EQ(PlayerRecord().inventory["HARD_CURRENCY"], 7);
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
}

/// At each look, the other device sends the record, which then counts as that device's.
TEST_F(PlayerDevicesTest, ALevelGoesOnAfterLooksIntoTheGameOnTheOtherDevice) {
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  ThePlayer().ConsumeRegularLife();
  for (int look = 0; look < 2; ++look) {
    game.Hide();
    PlayOnOtherDevice(
        [](PlayerData& record) {
          record.completedFtues.emplace_back("LadderEventConfig_0_Intro");
          record.activeEvents["event"].eventFtues.emplace_back("Intro");
          record.ActiveSales["sale"].IntroPlayed = true;
        },
        {{"FirstTimeNoLivesTriggered", 1}});
    PlayerRecord().ActiveSales["begun since"].IntroPlayed = true;
    game.ShowAfter(20 * 60);
    game.StepSeconds(1);
  }
  EXPECT_TRUE(PlayerRecord().ActiveSales["begun since"].IntroPlayed);
  EXPECT_TRUE(ThePlayer().HasMaxLives());
  EXPECT_TRUE(ThePlayer().IsFirstTimeOutOfLivesFtueTriggered()) << "seen there";
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7);  // a win in an event raises no level
  BoardManager::Instance()->QuitBoard(false);
  game.StepSeconds(3);
  ASSERT_TRUE(Sync());
  EXPECT_EQ(Stored().inventory["HARD_CURRENCY"], 7);
}

TEST_F(PlayerDevicesTest, WhatHasBegunHereSinceALookIsSentAsTheGameGoes) {
  ASSERT_TRUE(Sync());
  PlayOnOtherDevice([](PlayerData&) {});
  PlayerRecord().activeEvents["party"].maxEventLevel = 2;
  ASSERT_TRUE(Sync());
  game.Hide();
  EXPECT_EQ(Stored().activeEvents["party"].maxEventLevel, 2);
}

/// The back end refuses a request that arrives after newer ones, and replies with their record.
TEST_F(PlayerDevicesTest, AnOldRequestThatArrivesLateReplacesNothing) {
  ASSERT_TRUE(Sync());
  Value newer = ToValue(Stored());
  newer["Ledger"]["Device"] = "";
  newer["Ledger"]["Number"] = Stored().Ledger.Number + 1'000'000;
  Backend().Functions().Replace("dataSync", [newer](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, newer.Entries()};
  });
  Backend().SetDelay(3);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 3);
  ThePlayer().SendChanges();
  Backend().Functions().Replace("dataSync", {});
  Backend().SetDelay(0);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 4);
  ThePlayer().SendChanges();
  game.StepSeconds(5);
  EXPECT_EQ(PlayerRecord().inventory["HARD_CURRENCY"], 7);
}

/// On a slow line, the reply with the other device's record may come after that win is sent, or
/// even after the reply to that.
TEST_F(PlayerDevicesTest, ALevelWonSinceCountsWhicheverAnswerComesFirst) {
  for (auto [isInLevel, isOvertaken] :
       {std::pair{false, false}, {true, false}, {false, true}, {true, true}}) {
    SCOPED_TRACE(Format("{0} {1}", isInLevel, isOvertaken));
    ASSERT_TRUE(Sync());
    PlayOnOtherDevice([](PlayerData& record) { record.playerName = "Willow"; });
    Backend().SetDelay(3);
    ThePlayer().DataSync();
    if (isInLevel) MetaGameModeUtils::LoadBoardScene(1);
    ++PlayerRecord().maxLevelId;
    const int won = PlayerRecord().maxLevelId;
    game.StepSeconds(1);
    if (isOvertaken) Backend().SetDelay(0);
    ThePlayer().SendChanges();
    game.StepSeconds(8);
    Backend().SetDelay(0);
    if (isInLevel) BoardManager::Instance()->QuitBoard(false);
    game.StepSeconds(3);
    EXPECT_EQ(PlayerRecord().maxLevelId, won);
    EXPECT_EQ(PlayerSaveFile::Read(UserId())->maxLevelId, won);
    ASSERT_TRUE(Sync());
    EXPECT_EQ(Stored().maxLevelId, won);
  }
}

TEST_F(PlayerDevicesTest, AnAccountThatWasDeletedOnTheOtherDeviceLeavesNothingHere) {
  PlayerRecord().maxLevelId = 9;
  ASSERT_TRUE(Sync());
  const std::string ownText = "PendingMailClaims_" + UserId();
  PlayerKeyValue::SetLongValue(Key::PiggyBankTimer, 1);
  PlayerKeyValue::SetStringValue(ownText, "[1]");
  PlayerKeyValue::SetBoolValue(Key::TosAccepted, true);
  const std::string unreadable = Constants::PlayerDataPath + UserId() + ".unreadable";
  Files::Write(unreadable, "old");
  game.Hide();
  Backend().Cloud().AnswerAs(UserId(), Clock::Utc(), {"RESET_PLAYER_DATA"});
  PlayOnOtherDevice([](PlayerData&) {}, {{"FirstTimeNoLivesTriggered", 1}});
  game.ShowAfter(60);
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_EQ(PlayerRecord().maxLevelId, 0);
  EXPECT_FALSE(PlayerKeyValue::HasDataForKey(Key::PiggyBankTimer));
  EXPECT_FALSE(PlayerKeyValue::HasDataForKey(ownText));
  EXPECT_FALSE(Files::Exists(unreadable));
  EXPECT_TRUE(PlayerKeyValue::GetBoolValue(Key::TosAccepted)) << "this is the device's";
  EXPECT_TRUE(ThePlayer().IsFirstTimeOutOfLivesFtueTriggered()) << "this has come with the new one";
}

/// Payments meanwhile fail and are repeated, because the record that got them is replaced.
TEST_F(PlayerDevicesTest, ALevelIsPlayedToItsEndFirst) {
  ASSERT_TRUE(Sync());
  MetaGameModeUtils::LoadBoardScene(1);
  game.StepSeconds(3);
  PlayOnOtherDevice([](PlayerData& record) { record.maxLevelId = 9; });
  EXPECT_FALSE(Sync());
  EXPECT_EQ(PlayerRecord().maxLevelId, 0);
  EXPECT_EQ(PlayerSaveFile::Read(UserId())->maxLevelId, 9);
  const auto pay = [] {
    return ThePlayer().PayOnce("mail", {"1"},
                               [] { ThePlayer().ModifyItemBalance("HARD_CURRENCY", 7); });
  };
  EXPECT_FALSE(pay());
  EXPECT_FALSE(Sync());

  BoardManager::Instance()->QuitBoard(false);
  ASSERT_TRUE(game.StepUntil([] { return !ThePlayer().IsRecordToBeReplaced(); }));
  EXPECT_EQ(PlayerRecord().maxLevelId, 9);
  EXPECT_TRUE(pay());
  EXPECT_EQ(PlayerRecord().inventory["HARD_CURRENCY"], 7);
}

}  // namespace
