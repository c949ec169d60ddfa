#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class PlayerPaymentsTest : public PlayerTest {
 protected:
  static constexpr std::int64_t Day = 24 * Hour;

  static bool Pay(const std::vector<std::string>& ids, int coins = 10) {
    return ThePlayer().PayOnce("mail", ids,
                               [coins] { ThePlayer().ModifyItemBalance("HARD_CURRENCY", coins); });
  }
  static int SavedCoins() { return PlayerSaveFile::Read(UserId())->inventory["HARD_CURRENCY"]; }
};

TEST_F(PlayerPaymentsTest, PaysAnIdOnceAndHasSavedBothBeforeItAnswers) {
  EXPECT_TRUE(Pay({"1", "2"}));
  EXPECT_EQ(SavedCoins(), 10);
  EXPECT_TRUE(PlayerSaveFile::Read(UserId())->Ledger.Paid["mail"].contains("2"));
  EXPECT_TRUE(Pay({"1"}));
  EXPECT_TRUE(ThePlayer().PayOnce("purchase", {"1"}, nullptr));
  EXPECT_EQ(SavedCoins(), 10);
  EXPECT_TRUE(Pay({"1", "3"}));
  EXPECT_EQ(SavedCoins(), 20) << "one of them is new";
}

TEST_F(PlayerPaymentsTest, NothingIsSavedOrSentBeforeAllIsPaid) {
  int sent = 0;
  Backend().Functions().Called.Add([&](const FunctionCall& call) {
    if (call.Name == "dataSync") ++sent;
  });
  ThePlayer().PayOnce("purchase", {"1"}, [&] {
    ThePlayer().ModifyItemBalance("HARD_CURRENCY", 1);
    EXPECT_FALSE(ThePlayer().SavePlayerData());
    ThePlayer().DataSync();
    EXPECT_FALSE(Pay({"1"}));  // an inner payment is saved with the outer one
    EXPECT_EQ(SavedCoins(), 1000);
    EXPECT_EQ(sent, 0);
    throw std::runtime_error("The rest cannot be paid");
  });
  EXPECT_EQ(SavedCoins(), 11);
  EXPECT_EQ(sent, 1);
}

TEST_F(PlayerPaymentsTest, NobodyMayForgetWhatCannotBeSaved) {
  const std::string save = Constants::PlayerDataPath + UserId();
  Files::Remove(save);
  Files::Write(save + "/in the way", "");
  EXPECT_FALSE(Pay({"1"}));
  Files::Remove(save);
  EXPECT_TRUE(Pay({"1"}));
  EXPECT_EQ(SavedCoins(), 10);
}

TEST_F(PlayerPaymentsTest, AnIdIsKnownUntilAnotherDeviceHasSurelyAsked) {
  auto buy = [](const char* id) { ThePlayer().PayOnce(PlayerLedger::Purchases, {id}, nullptr); };
  buy("first");
  Pay({"1"});
  Pass(28 * Day - Hour);
  Pay({"2"});
  EXPECT_TRUE(ThePlayer().WasPaid("mail", "1"));
  Pass(Day);
  EXPECT_TRUE(ThePlayer().WasPaid("mail", "1"));
  Pay({"3"});
  EXPECT_FALSE(ThePlayer().WasPaid("mail", "1"));
  EXPECT_TRUE(ThePlayer().WasPaid("mail", "2"));
  buy("second");
  EXPECT_TRUE(ThePlayer().WasPaid(PlayerLedger::Purchases, "first")) << "it would be owed again";
}

}  // namespace
