#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::HasSubstr;
using testing::Not;

/// Opens back ends one after another, as runs of the program do.
class LocalBackendTest : public testing::Test {
 protected:
  LocalBackendTest() { Reopen(); }

  void Reopen() {
    backend.reset();
    backend.emplace(Files::Folder());
  }
  std::string SignIn() {
    LocalAuth& auth = backend->Auth();
    if (auth.CurrentUser())
      auth.Reload({});
    else
      auth.SignInAnonymously({});
    engine.Step();
    return auth.CurrentUser()->UserId;
  }
  FunctionReply Call(const std::string& name, ValueMap data = {}) {
    FunctionReply reply;
    backend->Functions().Call({name, data}, [&](FunctionReply answer) { reply = answer; });
    engine.Step();
    return reply;
  }

  TestEngine engine;
  std::optional<LocalBackend> backend;
};

TEST_F(LocalBackendTest, AUserIdAloneSignsNobodyIn) {
  std::string user = SignIn(), secret = RememberedUser().Secret();
  ASSERT_FALSE(secret.empty());
  EXPECT_EQ(Files::Read("Backend.sqlite")->find(secret), std::string::npos);
  for (const std::string& shown : {std::string(), std::string("GUESSED"), secret}) {
    Files::Write("SignedInUser.json", WriteJson(ValueMap{{"id", user}, {"secret", shown}}));
    Reopen();
    SignIn();
    EXPECT_EQ(backend->Users().UserOfToken(backend->Auth().Token()), shown == secret ? user : "");
  }
}

TEST_F(LocalBackendTest, AUserWithoutASecretGetsOneEvenIfTheReplyIsLost) {
  std::string user = backend->Users().Create();
  RememberedUser().Set({user});
  Reopen();
  backend->SetDelay(60);
  backend->Auth().Reload({});
  EXPECT_TRUE(backend->Users().IsSecretOf(user, RememberedUser().Secret()));
}

TEST_F(LocalBackendTest, TheWayBackStaysOpenAfterAStartWithOtherTables) {
  std::string user = SignIn(), secret = RememberedUser().Secret();
  for (const char* tables : {"Others.sqlite", "Backend.sqlite", "Others.sqlite"}) {
    SCOPED_TRACE(tables);
    backend.reset();
    backend.emplace(Files::Folder(), Files::Folder() + "/" + tables);
    EXPECT_EQ(SignIn(), user);
    EXPECT_EQ(backend->Users().UserOfToken(backend->Auth().Token()), user);
    EXPECT_EQ(RememberedUser().Secret(), secret);
    EXPECT_EQ(Files::Read(tables)->find(secret), std::string::npos);
    backend->Auth().SignInAs(backend->Users().Create());  // another player signs in for a while
    backend->Auth().SignInAs(user);
  }
}

TEST_F(LocalBackendTest, AtOtherTablesALoginLetsInThePlayersOtherDeviceAndNoStranger) {
  const std::string user = SignIn();
  struct Device {
    const char *name, *secret, *member;  // `member`: its login at the social network
    bool isLetIn;
  };
  for (const Device& device : {
           Device{"the first one", "PHONE", "ada", true},
           Device{"an id and nothing else", "", "", false},
           Device{"a guessed secret", "GUESSED", "", false},
           Device{"somebody else's login", "GUESSED", "bob", false},
           Device{"their other one", "TABLET", "ada", true},
           Device{"the same, once it has logged out", "TABLET", "", true},
       }) {
    backend.reset();
    Files::Write("SignedInUser.json",
                 WriteJson(ValueMap{{"id", user},
                                    {"secret", device.secret},
                                    {"providers", ValueMap{{FACEBOOK_PROVIDER_ID, "ada"}}}}));
    backend.emplace(Files::Folder(), Files::Folder() + "/Others.sqlite");
    if (*device.member) {
      backend->Social().Init({});
      backend->Social().SetMember(device.member);
      backend->Social().LogIn({}, {});
      engine.Step();
    }
    SignIn();
    EXPECT_EQ(backend->Users().UserOfToken(backend->Auth().Token()), device.isLetIn ? user : "")
        << device.name;
  }
}

TEST_F(LocalBackendTest, KeepsTheUserAndTheRecordFromOneRunToTheNext) {
  std::string user = SignIn();
  Value record = Call("GET_PLAYER_DATA").Data;
  EXPECT_EQ(record["maxLevelId"], 0);
  record["playerName"] = "x'); DROP TABLE records; --";
  const Value taken = Call("dataSync", {{"PLAYER_DATA", WriteJson(record)}}).Data;
  EXPECT_EQ(taken["playerName"], "x'); DROP TABLE records; --");
  EXPECT_EQ(Call("dataSync", {{"PLAYER_DATA", "{"}}).Status, StatusCode::InvalidArgument);

  Reopen();
  EXPECT_EQ(SignIn(), user);
  EXPECT_EQ(Call("GET_PLAYER_DATA").Data, taken);
}

TEST_F(LocalBackendTest, SetsABrokenFileAsideAndTakesTheDevicesUserInAgain) {
  std::string user = SignIn();
  backend.reset();
  Files::Write("Backend.sqlite", std::string(4096, 'x'));
  Reopen();
  EXPECT_EQ(SignIn(), user);
  EXPECT_EQ(Call("findPlayerData", {{"filterBy", "id"}, {"value", user}}).Status, StatusCode::Ok);
  EXPECT_EQ(Files::Size("Backend.sqlite.broken"), 4096u);
}

TEST_F(LocalBackendTest, TellsOnlyTheTimeWithoutAGoodToken) {
  EXPECT_EQ(Call("GET_SERVER_TIME").Status, StatusCode::Ok);
  EXPECT_EQ(Call("GET_PLAYER_DATA").Status, StatusCode::Unauthenticated);
  SignIn();
  EXPECT_EQ(Call("GET_PLAYER_DATA").Status, StatusCode::Ok);
  EXPECT_EQ(Call("bakeCake").Status, StatusCode::Unimplemented);
  const std::string token = backend->Auth().Token();
  Clock::Pass(60 * 60);
  EXPECT_EQ(backend->Cloud().Answer({"GET_PLAYER_DATA"}, token).Status,
            StatusCode::Unauthenticated);
  EXPECT_EQ(Call("GET_PLAYER_DATA").Status, StatusCode::Ok) << "the device renews its own";
}

TEST_F(LocalBackendTest, ShowsOfAnotherPlayerOnlyTheProfile) {
  std::string other = backend->Users().Create();
  backend->Users().Link(other, FACEBOOK_PROVIDER_ID, "ada");
  backend->Tables().Run("INSERT INTO records VALUES (?, ?)",
                        {other, R"({"playerName": "Ada", "maxSpend": 99, "PlayerInviteCode": "K7",
                                    "inventory": {"HARD_CURRENCY": 50, "ROCKET": 2}})"});
  SignIn();
  auto find = [&](const char* filter, const std::string& value) {
    return WriteJson(Call("findPlayerData", {{"filterBy", filter}, {"value", value}}).Data);
  };
  EXPECT_EQ(find("id", other), R"({"playerName":"Ada","lastLoginTime":0,"lastSeen":0})");
  EXPECT_EQ(find("FacebookId", "ada"), R"({"playerName":"Ada","lastLoginTime":0,"lastSeen":0,)"
                                       R"("inventory":{"HARD_CURRENCY":50}})");
}

TEST_F(LocalBackendTest, LinksNoLoginThatTheSocialNetworkDoesNotKnow) {
  SignIn();
  AuthError error = AuthError::None;
  backend->Auth().Link({FACEBOOK_PROVIDER_ID, "made up"},
                       [&](const AuthOutcome& outcome) { error = outcome.Error; });
  engine.Step();
  EXPECT_EQ(error, AuthError::Failure);
}

TEST_F(LocalBackendTest, KeepsItsStartupRecordUntilTheGameBringsANewOne) {
  ContentFiles::Add("test", {{"Data/TurboStart.json", R"({"eventHash": "first"})"}});
  SignIn();
  EXPECT_EQ(Call("turboStart").Data["eventHash"], "first");
  backend->Cloud().SetStartupRecord(ValueMap{{"eventHash", "edited"}});
  EXPECT_EQ(Call("turboStart").Data["eventHash"], "edited");
  ContentFiles::Add("test", {{"Data/TurboStart.json", R"({"eventHash": "second"})"}});
  EXPECT_EQ(Call("turboStart").Data["eventHash"], "second");
}

TEST_F(LocalBackendTest, HasItsLogInANewFolderWhenItsTablesLieElsewhere) {
  backend.emplace(Files::Folder() + "/New", Files::Folder() + "/Shared.sqlite");
  EXPECT_THAT(Files::List("New"), testing::ElementsAre("Analytics.log"));
}

TEST_F(LocalBackendTest, WritesNothingPersonalOrSecretIntoItsLog) {
  LocalAnalytics& analytics = backend->Analytics();
  analytics.SetCollectionEnabled(true);
  analytics.LogEvent("auth_event", {{"gs_user_id", "U1"},
                                    {"player_name", "hidden"},
                                    {"email", "hidden"},
                                    {"birthday", "hidden"},
                                    {"facebook_id", "hidden"}});
  analytics.LogEvent("ad_event", {{"trackerToken", "hidden"}, {"text", "two\nlines"}});
  analytics.SetUserProperty("push_token", "hidden");
  std::string file = Files::Read("Analytics.log").value();
  EXPECT_THAT(file, HasSubstr(R"(2023-11-14T22:13:20Z auth_event {"gs_user_id":"U1",)"));
  EXPECT_THAT(file, Not(HasSubstr("hidden")));
  EXPECT_EQ(std::ranges::count(file, '\n'), 3);
}

}  // namespace
