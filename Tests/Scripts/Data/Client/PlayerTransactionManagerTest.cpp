#include "Scripts/Data/Client/PlayerTransactionManager.h"

#include <gmock/gmock.h>

#include "Backend/Domains/Purchases.h"
#include "Engine/App/Device.h"
#include "Engine/Data/Json.h"
#include "Scripts/Data/Client/ValidateTransactionResult.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Backend/TestBackend.h"

namespace PlayerTransactionManager {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class TransactionTest : public BackendTest {
 protected:
  TransactionTest() {
    backend.RemoteConfig().Set("backend_requests_queue", R"(["queued"])");
    for (const char* name : {"queued", "direct"})
      backend.Functions().Replace(name, [](auto&) { return FunctionReply{StatusCode::Ok}; });
    StartServices();
    calls.clear();
  }

  /// Notes "NAME" for a success and "NAME failed ERROR" for a failure.
  Callback Note(std::string name) {
    return [=, this](const TransactionResult& result) {
      answers.push_back(result.Success ? name : name + " failed " + result.DataString);
    };
  }
  void Call(const std::string& function, const std::string& name) {
    CallBackendFunction(function, {{"name", name}}, Note(name));
  }
  std::string Sent() const {
    std::string names;
    for (const FunctionCall& call : calls) {
      if (const Value* name = call.Data.Find("name")) names += name->ToText();
    }
    return names;
  }

  std::vector<std::string> answers;
};

TEST_F(TransactionTest, SendsOnlyTheKeysThatAreGiven) {
  TeamUpdate("t", {.name = "Bakers", .description = ""}, {});
  TeamUpdate("t", {.requiresJoinApproval = false, .minLevel = 0, .blockedUsers = Texts()}, {});
  TeamGetMessages({}, {}, {}, {});
  ClaimMessages({"a", "b"}, {});
  TurboStart("e", {}, {}, {});
  PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::LastPlayedTime, "1");
  TurboStart("e", "g", "v", {});
  FeatureGates::Instance().SetExperimentFeatureGate("DAILY_CALENDAR", false);
  TurboStart("e", "g", "v", {});

  std::vector<std::string> sent;
  for (const FunctionCall& call : calls) sent.push_back(WriteJson(call.Data));
  EXPECT_THAT(
      sent,
      ElementsAre(
          R"({"teamId":"t","name":"Bakers","description":""})",
          R"({"teamId":"t","requiresJoinApproval":false,"minLevel":0,"blockedUsers":[]})", "{}",
          R"({"messageIds":"[\"a\",\"b\"]","deviceId":")" + Device::Id() + "\"}",
          R"({"economyHash":"e","gameDataHash":null,"eventHash":null})",
          R"({"economyHash":"e","gameDataHash":"g","eventHash":"v","calendarType":"SEVENDAY"})",
          R"({"economyHash":"e","gameDataHash":"g","eventHash":"v"})"));
}

TEST_F(TransactionTest, FailsAtOnceOfflineOrWithoutTheSocialNetworksToken) {
  GetFacebookData(Note("a"));
  GameManager::Instance()->SetOffline(true);
  Call("queued", "b");
  EXPECT_THAT(answers, ElementsAre("a failed ", "b failed "));
  EXPECT_THAT(calls, IsEmpty());
  FetchServerTime(Note("time"));
  game.Step();
  EXPECT_EQ(answers.back(), "time");
}

TEST_F(TransactionTest, NamesTheErrorAndTestsTheConnection) {
  backend.Functions().Replace("direct", [](auto&) { return FunctionReply{StatusCode::Ok, 5}; });
  Call("direct", "no map");
  backend.SetOffline(true);
  Call("direct", "a");
  FetchServerTime(Note("time"));
  game.Step(2);
  EXPECT_THAT(answers, ElementsAre("no map failed Internal,", "a failed Unavailable,",
                                   "time failed Unavailable"));
  EXPECT_TRUE(GameManager::IsGameOffline());
}

TEST_F(TransactionTest, NobodyWaitsLongOnADeadLine) {
  backend.SetDelay(50);
  DataSync("{}", Note("sync"));
  AfterDataSync([this] { answers.push_back("after"); });
  Call("direct", "a");
  game.StepSeconds(14.5);
  EXPECT_THAT(answers, ElementsAre());
  EXPECT_TRUE(GameManager::IsGameOffline());
  game.StepSeconds(1);
  EXPECT_THAT(answers, ElementsAre("after", "a failed DeadlineExceeded,"));
  game.StepSeconds(50);
  EXPECT_EQ(answers.back(), "sync") << "its reply counts whenever it comes";
  EXPECT_EQ(answers.size(), 3u);
}

TEST_F(TransactionTest, AQueueDoesNotWaitForEachOfItsCallsOnADeadLine) {
  backend.SetDead(true);
  for (const char* name : {"a", "b", "c"}) Call("queued", name);
  game.StepSeconds(18);
  EXPECT_THAT(answers, ElementsAre("a failed DeadlineExceeded,", "b failed ", "c failed "));
}

TEST_F(TransactionTest, ALineThatHasComeBackDoesNotCountAsDead) {
  backend.SetDead(true);
  GameManager::Instance()->AssertInternetReachability();
  game.StepSeconds(5);
  backend.SetDead(false);
  game.StepSeconds(6);
  EXPECT_FALSE(GameManager::IsGameOffline());
}

TEST_F(TransactionTest, SendsQueuedCallsOneAtATimeAndASecondApart) {
  for (const char* name : {"a", "b", "c"}) Call("queued", name);
  Call("direct", "X");
  backend.SetDelay(2);
  for (auto [seconds, sent] :
       {std::pair{0.9, "aX"}, {0.2, "aXb"}, {1.8, "aXb"}, {0.2, "aXbc"}, {2.1, "aXbc"}}) {
    game.StepSeconds(seconds);
    EXPECT_EQ(Sent(), sent);
  }
  EXPECT_THAT(answers, ElementsAre("a", "X", "b", "c"));
}

TEST_F(TransactionTest, SendsAgainWithAFreshTokenAndKeepsTheOrder) {
  backend.Functions().Refuse("queued", StatusCode::Unauthenticated, 1);
  Clock::Pass(2 * 60 * 60);
  GetPlayerData(Note("record"));
  Call("queued", "a");
  Call("queued", "b");
  game.StepSeconds(3);
  EXPECT_EQ(Sent(), "aab");
  EXPECT_THAT(answers, ElementsAre("record", "a", "b"));
}

TEST_F(TransactionTest, GivesUpWhenFreshTokensDoNotHelp) {
  backend.Functions().Refuse("direct", StatusCode::Unauthenticated);
  Call("direct", "a");
  game.StepSeconds(1);
  EXPECT_EQ(Sent(), "aaaa");
  EXPECT_THAT(answers, ElementsAre("a failed Unauthenticated,"));
}

TEST_F(TransactionTest, AnswersEverybodyWhenNoTokenCanBeHad) {
  backend.Auth().Refuse(LocalAuth::Operation::GetToken, AuthError::Cancelled);
  for (const char* name : {"dataSync", "queued"})
    backend.Functions().Refuse(name, StatusCode::Unauthenticated, 1);
  DataSync("{}", Note("sync"));
  Call("queued", "a");
  game.Step(3);
  Call("queued", "b");  // finds no token
  game.StepSeconds(2);
  EXPECT_THAT(answers, ElementsAre("sync failed ", "a failed ", "b failed "));
  EXPECT_FALSE(DataSyncOngoing());

  backend.Auth().Refuse(LocalAuth::Operation::GetToken, AuthError::None);
  Call("queued", "c");
  game.StepSeconds(2);
  EXPECT_EQ(Sent(), "ac");
}

TEST_F(TransactionTest, SendsNothingInTheNameOfAnotherUserOrAfterAReset) {
  backend.Functions().Refuse("direct", StatusCode::Unauthenticated, 1);
  Call("queued", "a");
  Call("queued", "b");
  backend.Auth().SignInAnonymously({});
  Call("direct", "X");
  game.StepSeconds(1.5);
  Call("queued", "c");
  Events::Raise(ResetPlayerEvent());
  game.StepSeconds(2);
  EXPECT_EQ(Sent(), "aX");
  EXPECT_THAT(answers, ElementsAre("a", "X failed Cancelled,", "b failed Cancelled,",
                                   "c failed Cancelled,"));
}

TEST_F(TransactionTest, CallsTheRegionThatTheServerTimeNames) {
  for (Value region : {Value("europe"), Value()}) {
    backend.Functions().Replace("GET_SERVER_TIME", [=](auto&) {
      return FunctionReply{StatusCode::Ok, ValueMap{{"backendRegion", region}}};
    });
    FetchServerTime({});
    game.Step();
    Call("direct", "a");
    EXPECT_EQ(calls.back().Region, "europe");
  }
}

TEST_F(TransactionTest, ChecksAReceiptOnceAndApartFromSyncs) {
  std::string receipt =
      Purchases::SignReceipt(backend.Tables(), "t1", GameManager::GetAppBundleId() + ".coins");
  auto note = [this](const ValidateTransactionResult& result) {
    answers.push_back(result.error ? ToText(*result.error) : result.validTransactions.at(0));
  };
  DataSync("{}", Note("sync"));
  backend.SetDelay(1);
  ValidatePendingTransaction(receipt, note);
  ValidatePendingTransaction(receipt, note);
  AfterDataSync([this] { answers.push_back("after"); });
  game.Step(2);
  EXPECT_TRUE(DataSyncOngoing());
  game.StepSeconds(1.1);
  EXPECT_EQ(CallsOf("validateReceipt").size(), 1u);
  EXPECT_THAT(log, Not(HasSubstr("transactionId")));

  GameManager::Instance()->SetOffline(true);
  ValidatePendingTransaction(receipt, note);
  EXPECT_THAT(answers, ElementsAre("sync", "t1", "after", "NetworkError"));
  EXPECT_FALSE(DataSyncOngoing());
}

}  // namespace
}  // namespace PlayerTransactionManager
