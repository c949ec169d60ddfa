#include "Backend/Domains/Purchases.h"
#include "Backend/Phone/LocalPhone.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

constexpr const char *Mia = "mia-the-user", *Name = "Mia Marzipan", *Member = "mia-the-member",
                     *Event = "TeamEvent_2027-01-04";

/// Mia has led a team with Max and Lena, who has kicked her. Now Mia and Max are in a team of
/// neighbours, and friends.
class DeletedAccountTest : public ServerTest {
 protected:
  DeletedAccountTest() {
    Clock::SetUtc(Dates::Parse("2027-01-04T10:00").value());
    backend->Cloud().Village().MoveIn();
    backend->Users().LogIn(Mia);
    backend->Users().Link(Mia, FACEBOOK_PROVIDER_ID, Member);
    ValueMap record{{"maxLevelId", 60}, {"InstallTime", 1}};
    for (const char* user : {"Max", "Lena"}) {
      backend->Users().LogIn(user);
      record["playerName"] = user;
      SyncAs(user, record);
    }
    record["playerName"] = Name;
    record["FacebookId"] = Member;
    SyncAs(Mia, record);
    BeKicked();
    PlayInTeam();
    HaveFriends();
    UseTheRest();
  }

  void BeKicked() {
    const Value team = CallAs(Mia, "teamCreate",
                              {{"name", "Rye Smiles"},
                               {"symbolId", "TEAM_BADGE_3"},
                               {"language", "en"},
                               {"requiresJoinApproval", false},
                               {"minLevel", 0}})
                           .Data["teamId"];
    for (const char* user : {"Max", "Lena"}) CallAs(user, "teamJoinRequest", {{"teamId", team}});
    for (const char* function : {"teamPromote", "teamTransferLeadership"})
      CallAs(Mia, function, {{"teamId", team}, {"targetUserId", "Lena"}});
    for (const char* function : {"teamDemote", "teamKick"})
      CallAs("Lena", function, {{"teamId", team}, {"targetUserId", Mia}});
    CallAs("Max", "teamLeave");
  }

  void PlayInTeam() {
    const Value team = CallAs(Mia, "teamAutoJoin").Data["teamId"];
    CallAs("Max", "teamJoinRequest", {{"teamId", team}});
    CallAs(Mia, "teamCreateInvite", {{"teamId", team}});
    CallAs(Mia, "teamSendMessage", {{"text", "Hello"}});
    CallAs("Max", "teamSendMessage", {{"text", "Hi"}});
    const Value hi = CallAs(Mia, "teamGetMessages").Data["chatMessages"].Items().back();
    CallAs(Mia, "teamReportMessage", {{"messageId", hi["messageId"]}});
    for (auto [asker, giver] : {std::pair(Mia, "Max"), {"Max", Mia}}) {
      CallAs(asker, "teamRequestLives");
      CallAs(giver, "teamSendLife", {{"targetUserId", asker}});
    }
    const Value orders = CallAs(Mia, "teamEventGetData").Data["tasks"];
    for (int order : {0, 1}) {
      CallAs(Mia, "teamEventClaimTask", {{"eventId", Event}, {"taskIndex", order}});
      if (order == 0)
        CallAs(Mia, "teamEventUpdateTaskProgress",
               {{"eventId", Event},
                {"taskIndex", order},
                {"currentProgress", WriteJson(orders[order]["Objectives"])}});
    }
  }

  void HaveFriends() {
    CallAs("Max", "REGISTER_FRIEND_INSTALL", {{"REF_ID", Mia}});
    for (auto [from, to] : {std::pair("Max", Mia), {Mia, "Max"}})
      CallAs(from, "SEND_FRIEND_MSG", {{"RECIPIENT_ID", to}, {"MESSAGE_TYPE", 1}});
    const Value life = MailOf(Mia, InGameMessageType::SendLife).at(0);
    CallAs(Mia, "claimMessages",
           {{"messageIds", WriteJson(Value::List{life["Id"]})}, {"deviceId", "phone"}});
    const std::string other = backend->Network().FriendsOf(Member, Clock::Utc()).at(0).id;
    CallAs(Mia, "postFacebookAppRequests",
           {{"message", "A life"},
            {"recipients", WriteJson(Value::List{other})},
            {"payload", R"({"Type": 1})"}});
  }

  void UseTheRest() {
    for (const CalendarRun& run :
         backend->Cloud().Schedule().Between(Clock::Utc(), Clock::Utc() + 1))
      CallAs(Mia, "getEventPartitionId", {{"eventId", run.Id()}});
    const Value calendars = Shipped::Read("Data", "LoginCalendars");
    CallAs(Mia, "turboStart", {{"calendarType", calendars.Entries().begin()->first}});
    CallAs(Mia, "SET_PUSH_TOKEN", {{"DEVICE_ID", "phone"}, {"TOKEN", "t"}});
    CallAs(Mia, "CLIENT_ERROR", {{"ERRORS", Value::List{ValueMap{{"MESSAGE", "Oh"}}}}});
    const std::string coins = LocalPhone::Instance().Package() + ".coins";
    CallAs(Mia, "validateReceipt",
           {{"receipt", Purchases::SignReceipt(backend->Tables(), "t1", coins)}});
    Purchases::Finish(backend->Tables(), "t1");
  }

  /// The tables in which the text stands anywhere.
  std::vector<std::string> TablesWith(const std::string& text) {
    std::vector<std::string> tables;
    for (const Database::Row& table : backend->Tables().Run(
             "SELECT name FROM sqlite_master WHERE type = 'table' ORDER BY name")) {
      const std::string name = table[0].ToText();
      const Value rows = Rows(backend->Tables().Run(("SELECT * FROM " + name).c_str()));
      if (WriteJson(rows).find(text) != std::string::npos) tables.push_back(name);
    }
    return tables;
  }
  static Value Rows(const std::vector<Database::Row>& rows) {
    return Value::List(rows.begin(), rows.end());
  }
};

TEST_F(DeletedAccountTest, LeavesNothingOfThePlayerButWhatOthersHaveOfThem) {
  ASSERT_THAT(TablesWith(Mia), IsSupersetOf({"caught_up",
                                             "claims",
                                             "client_errors",
                                             "filled_orders",
                                             "friendships",
                                             "gifts",
                                             "held_orders",
                                             "lives_sent",
                                             "lives_to_answer",
                                             "login_calendars",
                                             "mail",
                                             "partition_members",
                                             "providers",
                                             "purchases",
                                             "push_tokens",
                                             "records",
                                             "team_blocks",
                                             "team_deeds",
                                             "team_invites",
                                             "team_life_requests",
                                             "team_lives",
                                             "team_members",
                                             "team_messages",
                                             "team_reports",
                                             "users"}));
  ASSERT_THAT(TablesWith(Name), ElementsAre("mail", "records", "team_deeds", "team_messages"));
  ASSERT_THAT(TablesWith(Member), IsSupersetOf({"app_requests", "mail", "team_messages"}));
  CallAs(Mia, "RESET_PLAYER_DATA");
  EXPECT_THAT(TablesWith(Mia), ElementsAre("records", "team_blocks", "users"))
      << "The new account has the same id, and is still blocked";
  EXPECT_THAT(TablesWith(Name), IsEmpty());
  EXPECT_THAT(TablesWith(Member), IsEmpty());

  const Value chat = CallAs("Max", "teamGetMessages").Data;
  EXPECT_EQ(chat["chatMessages"].Items().back()["type"], "PLAYER_LEFT");
  EXPECT_EQ(chat["lifeRequests"]["Max"]["received"].Entries().Size(), 1u);
  EXPECT_EQ(MailOf("Max", InGameMessageType::TeamLife).size(), 1u);
}

TEST_F(DeletedAccountTest, GetsNoAnswerToALifeThatTheOldOneHasGiven) {
  CallAs(Mia, "RESET_PLAYER_DATA");
  const Value life = MailOf("Max", InGameMessageType::SendLife).at(0);
  CallAs("Max", "claimMessages", {{"messageIds", WriteJson(Value::List{life["Id"]})}});
  for (const Value& to : {Value(Mia), life["From"]})
    EXPECT_EQ(CallAs("Max", "SEND_FRIEND_MSG", {{"RECIPIENT_ID", to}, {"MESSAGE_TYPE", 2}}).Status,
              StatusCode::FailedPrecondition);
}

}  // namespace
