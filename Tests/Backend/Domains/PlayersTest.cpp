#include "Backend/Domains/Purchases.h"
#include "Backend/Phone/LocalPhone.h"
#include "Tests/Backend/TestServer.h"

namespace {

class PlayersTest : public ServerTest {
 protected:
  Value Sync(const Value& record) {
    return CallAs(user, "dataSync", {{"PLAYER_DATA", WriteJson(record)}}).Data;
  }
  static Value Record(const char* device, const Value& number, int level,
                      std::int64_t begun = 100) {
    return ValueMap{{"maxLevelId", level},
                    {"InstallTime", begun},
                    {"Ledger", ValueMap{{"Number", number}, {"Device", device}}}};
  }
  static Value NumberOf(const Value& record) { return record["Ledger"]["Number"]; }
  void Buy(const std::string& buyer, const char* transaction) {
    CallAs(buyer, "validateReceipt",
           {{"receipt", Purchases::SignReceipt(backend->Tables(), transaction, Coins)}});
  }
  static Value Paid(Value record, const char* transaction) {
    record["Ledger"]["Paid"]["Purchases"][transaction] = 1;
    return record;
  }

  std::string user = backend->Users().Create();
  const std::string Coins = LocalPhone::Instance().Package() + ".coins";
};

TEST_F(PlayersTest, OfTwoDevicesTheOneThatHasMissedSomethingGivesWayUnlessItHasComeFurther) {
  const Value first = NumberOf(Sync(Record("phone", 0, 10)));
  const Value current = NumberOf(Sync(Record("phone", first, 10)));
  EXPECT_GT(current.ToLong(), first.ToLong());
  const Value stored = CallAs(user, "GET_PLAYER_DATA").Data;
  struct Case {
    const char* name;
    Value record;
    bool isTaken;
  };
  for (const Case& each : {
           Case{"made from the current one", Record("tablet", current, 10), true},
           Case{"the answer was lost", Record("phone", first, 9), true},
           Case{"restored from a backup", Record("phone", 0, 10), false},
           Case{"has missed the last one", Record("tablet", first, 10), false},
           Case{"the same, but has come further", Record("tablet", first, 11), true},
           Case{"from before there were numbers", Record("", 0, 10), false},
           Case{"of the account before this one", Record("phone", current, 50, 99), false},
           Case{"of the account after it", Record("tablet", 0, 0, 101), true},
       }) {
    SCOPED_TRACE(each.name);
    backend->Tables().Run("UPDATE records SET json = ?", {WriteJson(stored)});
    Value reply = Sync(each.record);
    const Value kept = CallAs(user, "GET_PLAYER_DATA").Data;
    EXPECT_EQ(kept == stored, !each.isTaken);
    EXPECT_EQ(NumberOf(reply), NumberOf(kept));
    EXPECT_EQ(reply["Ledger"]["Device"] == each.record["Ledger"]["Device"] &&
                  reply["maxLevelId"] == each.record["maxLevelId"],
              each.isTaken);
  }
}

TEST_F(PlayersTest, TheRecordThatStaysOwesWhatTheOtherOneHasBeenPaidForWithRealMoney) {
  Buy(user, "t1");
  Buy(backend->Users().Create(), "t2");
  const Value none = ValueMap(), t1 = ValueMap{{"t1", Coins}};
  struct Case {
    const char* name;
    Value stored, sent, owed;
  };
  for (const Case& each : {
           Case{"the sent one has come further", Paid(Record("phone", 5, 10), "t1"),
                Record("tablet", 4, 11), t1},
           Case{"the stored one has", Record("phone", 5, 10), Paid(Record("tablet", 4, 9), "t1"),
                t1},
           Case{"both have it", Paid(Record("phone", 5, 10), "t1"),
                Paid(Record("tablet", 4, 11), "t1"), none},
           Case{"another one has bought it", Paid(Record("phone", 5, 10), "t2"),
                Record("tablet", 4, 11), none},
           Case{"nobody has", Record("phone", 5, 10), Paid(Record("tablet", 4, 9), "t3"), none},
           Case{"the account was deleted since", Paid(Record("phone", 5, 10), "t1"),
                Record("tablet", 0, 0, 101), none},
       }) {
    SCOPED_TRACE(each.name);
    backend->Tables().Run("INSERT OR REPLACE INTO records VALUES (?, ?)",
                          {user, WriteJson(each.stored)});
    const Value reply = Sync(each.sent);
    EXPECT_EQ(ValueMap(reply["Ledger"]["Owed"].Entries()), each.owed.Entries());
    EXPECT_EQ(Sync(each.sent)["Ledger"]["Owed"], reply["Ledger"]["Owed"]) << "the answer was lost";
    EXPECT_EQ(Sync(Paid(reply, "t1"))["Ledger"]["Owed"].Entries(), none.Entries());
  }
}

TEST_F(PlayersTest, AnAccountThatTwoDevicesOpenAtFirstIsOne) {
  const auto open = [&](const char* device, std::int64_t installed) {
    Value record = CallAs(user, "GET_PLAYER_DATA").Data;
    if (record["InstallTime"].ToLong() == 0) record["InstallTime"] = installed;
    record["Ledger"]["Device"] = device;
    return record;
  };
  Value tablet = open("tablet", 100), phone = open("phone", 200);
  tablet["maxLevelId"] = 4;
  const Value won = Sync(tablet);
  EXPECT_EQ(Sync(phone), won);
}

TEST_F(PlayersTest, ADeletedAccountIsNotBroughtBackByAnotherDevice) {
  const Value old = Sync(Record("phone", 0, 50, 9'000'000'000'000));  // its clock was ahead
  const Value anew = CallAs(user, "RESET_PLAYER_DATA").Data;
  EXPECT_EQ(anew["maxLevelId"], 0);
  EXPECT_EQ(Sync(old), anew);
  EXPECT_EQ(Sync(Record("phone", NumberOf(anew), 1, 0)), anew);
}

}  // namespace
