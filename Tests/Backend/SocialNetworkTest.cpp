#include "Backend/SocialNetwork/SocialNetwork.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Social/Friends/FacebookAppRequest.h"
#include "Tests/Backend/TestServer.h"

namespace {

constexpr int Send = 1, ReplySend = 2;

class SocialNetworkTest : public ServerTest {
 protected:
  SocialNetworkTest() {
    backend->Cloud().Village().MoveIn();
    member = backend->Network().Enrol();
    backend->Users().Link(ada, FACEBOOK_PROVIDER_ID, member);
    token = backend->Network().IssueToken(member);
  }

  Value Data() { return CallAs(ada, "getFacebookData", {{"accessToken", token}}).Data; }
  Value Requests() {
    return CallAs(ada, "getFacebookAppRequests", {{"FB_ACCESS_TOKEN", token}}).Data["data"];
  }
  StatusCode Post(const Value& recipients, const Value& payload) {
    return CallAs(ada, "postFacebookAppRequests",
                  {{"message", "Hello"}, {"recipients", recipients}, {"payload", payload}})
        .Status;
  }
  static std::string Life(int type) { return WriteJson(ValueMap{{"Lives", 99}, {"Type", type}}); }
  static std::string ListOf(const Value& id) { return WriteJson(Value::List{id}); }
  static void Wait(std::int64_t milliseconds) { Clock::SetUtc(Clock::Utc() + milliseconds); }

  std::string ada = backend->Users().Create(), member, token;
};

TEST_F(SocialNetworkTest, TellsAMemberOfThemselvesAndFourFriendsWhoPlay) {
  const Value data = Data();
  EXPECT_EQ(data["id"], member);
  EXPECT_FALSE(data["first_name"].ToText().empty());
  ASSERT_EQ(data["friends"]["data"].Items().size(), 4u);
  const Value& other = data["friends"]["data"][0];
  EXPECT_FALSE(other["picture"]["data"]["url"].ToText().empty());
  // Friend rows ask for the record by the id at the network.
  FunctionReply found = CallAs(ada, "findPlayerData", {{"filterBy", "id"}, {"value", other["id"]}});
  EXPECT_EQ(found.Status, StatusCode::Ok);
  EXPECT_FALSE(found.Data["playerName"].ToText().empty());
}

TEST_F(SocialNetworkTest, WantsItsOwnTokenAndSaysHowToMendTheLogin) {
  for (const Value& rude : {Value(), Value("x"), Value(3), Value(Value::List())}) {
    EXPECT_EQ(CallAs(ada, "getFacebookData", {{"accessToken", rude}}).Data["status"], 1);
    EXPECT_EQ(CallAs(ada, "getFacebookAppRequests", {{"FB_ACCESS_TOKEN", rude}}).Data["status"], 1);
    EXPECT_EQ(
        CallAs(ada, "claimFacebookRequests", {{"requestIds", "[]"}, {"accessToken", rude}}).Status,
        StatusCode::Unauthenticated);
  }
  using enum FacebookResponse::Status;
  for (auto status : {ForceAuth, RefreshAccessToken, UnknownException}) {
    backend->Network().AskFor(status);
    EXPECT_EQ(Data()["status"], static_cast<int>(status));
    EXPECT_TRUE(Data()["status"].IsNone());
  }
}

TEST_F(SocialNetworkTest, EachDeviceIsAMemberOfItsOwn) {
  std::set<std::string> members{member};
  for (int device = 0; device < 6; ++device) {
    std::string other = backend->Network().Enrol();
    EXPECT_TRUE(members.insert(other).second);
    EXPECT_FALSE(backend->Network().Describe(other).firstName.empty());
  }
}

TEST_F(SocialNetworkTest, CarriesLivesBetweenFriendsByTheRulesOfMail) {
  Value other = Data()["friends"]["data"][0]["id"];
  std::string stranger = backend->Network().Strangers(member)[0].id;
  EXPECT_NE(Post(ListOf(stranger), Life(Send)), StatusCode::Ok);
  EXPECT_NE(Post(ListOf(other), Life(ReplySend)), StatusCode::Ok);
  for (const Value& rude : {Value(), Value("{"), Value(Life(0)), Value(Life(7)), Value("[1]")})
    EXPECT_EQ(Post(ListOf(other), rude), StatusCode::InvalidArgument);
  for (const Value& rude : {Value(), Value("x"), Value("{}"), Value("[[], null, 5]")})
    EXPECT_NE(Post(rude, Life(Send)), StatusCode::Ok);
  EXPECT_EQ(Post(ListOf(other), Life(Send)), StatusCode::Ok);
  EXPECT_NE(Post(ListOf(other), Life(Send)), StatusCode::Ok);

  Wait(5 * HourMs);
  const Value requests = Requests();
  auto answer = std::ranges::find_if(
      requests.Items(), [&](const Value& request) { return request["from"]["id"] == other; });
  ASSERT_NE(answer, requests.Items().end());
  const Value payload = ParseJson((*answer)["data"].ToText());
  EXPECT_EQ(payload["Type"], ReplySend);
  EXPECT_EQ(payload["Lives"], 1);
  auto claim = [&](const std::string& withToken, const char* device) {
    return CallAs(ada, "claimFacebookRequests",
                  {{"requestIds", ListOf((*answer)["id"])},
                   {"accessToken", withToken},
                   {"deviceId", device}})
        .Data["successIds"]
        .Items()
        .size();
  };
  EXPECT_EQ(claim(backend->Network().IssueToken("another"), "phone"), 0u);
  EXPECT_EQ(claim(token, "phone"), 1u);
  EXPECT_EQ(claim(token, "phone"), 1u);  // the claim has arrived twice
  EXPECT_EQ(claim(token, "tablet"), 0u);
}

TEST_F(SocialNetworkTest, MostWhoAreInvitedPlayWithinADay) {
  std::vector<std::string> strangers;
  for (const auto& each : backend->Network().Strangers(member)) strangers.push_back(each.id);
  EXPECT_EQ(strangers.size(), 12u);
  backend->Network().Invite(member, strangers, Clock::Utc());
  EXPECT_EQ(Data()["friends"]["data"].Items().size(), 4u);
  Wait(DayMs);
  std::size_t friends = Data()["friends"]["data"].Items().size();
  EXPECT_GT(friends, 4u + 6);
  EXPECT_LT(friends, 4u + 12);
  EXPECT_EQ(backend->Network().Strangers(member).size(), 16 - friends);
}

}  // namespace
