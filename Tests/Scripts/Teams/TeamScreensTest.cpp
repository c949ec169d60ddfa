#include "Engine/Interface/Controls.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInfoPopupController.h"
#include "Scripts/Teams/Search/GuildCreateTeamPanel.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

class TeamScreensTest : public TeamTest {
 protected:
  void SetUp() override {
    game.KeepCalm();
    TeamTest::SetUp();
  }
  /// Runs the queue as after a return to the map.
  void TakeQueue() {
    game.StepSeconds(5);
    Events::Raise(ExecuteCommandEvent());
    game.StepSeconds(2);
  }
  static bool IsShown(const std::string& path) {
    try {
      Fingertip::Spot(path).Pixels();
      return true;
    } catch (const std::runtime_error&) {
      return false;
    }
  }
  /// Opens the profile of `member`, in a team with these leaders. "player" is the player's own
  /// name.
  void LookAt(const char* leader, std::vector<Value> coLeaders, const std::string& member) {
    auto idOf = [](const std::string& name) { return name == "player" ? UserId() : name; };
    for (Value& each : coLeaders) each = idOf(each.ToText());
    ValueMap members;
    for (const char* each : {"player", "Mia", "Max"}) members[idOf(each)] = ValueMap{};
    Teams().ParseTeamData({{"teamId", "T"},
                           {"leaderUserId", idOf(leader)},
                           {"coLeaderUserIds", coLeaders},
                           {"members", members}},
                          true);
    UIManager::Instance()->ClosePopupsOfType<GuildAboutPlayerPopupController>();
    ShowPopup<GuildAboutPlayerPopupController>(idOf(member), TeamMemberProfile(), false);
    game.StepSeconds(1);
  }
  std::string Offered() {
    std::string shown;
    for (const char* each : {"MakeLeader", "Promote", "Poke", "Demote", "Kick"}) {
      if (IsShown(std::string("Buttons/") + each))
        shown += std::string(shown.empty() ? "" : " ") + each;
    }
    return shown;
  }

  Fingertip finger{game};
};

TEST_F(TeamScreensTest, AProfileOffersWhatTheRolesAllow) {
  struct {
    const char* leader;
    std::vector<Value> coLeaders;
    const char *member, *offered;
  } const cases[] = {
      {"player", {}, "Mia", "Promote Poke Kick"},
      {"player", {"Mia"}, "Mia", "MakeLeader Poke Demote"},
      {"player", {}, "player", ""},
      {"Max", {"player"}, "Mia", "Promote Poke Kick"},
      {"Max", {"player", "Mia"}, "Mia", "Poke"},
      {"Max", {"player"}, "Max", "Poke"},
      {"Max", {}, "Mia", ""},
      {"Max", {}, "Max", ""},
      {"player", {}, "Nobody", ""},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(std::string(each.leader) + " leads, " + each.member);
    LookAt(each.leader, each.coLeaders, each.member);
    EXPECT_EQ(Offered(), each.offered);
  }
}

TEST_F(TeamScreensTest, AMemberIsPokedOnceInEightHours) {
  ASSERT_TRUE(Found());
  As("Mia", "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  ASSERT_TRUE(Await([](auto done) { Teams().JoinTeamResponse({"Mia", true}, done); }));
  ShowPopup<GuildAboutPlayerPopupController>(std::string("Mia"),
                                             Teams().TeamData()->Members.at("Mia"), false);
  game.StepSeconds(1);
  finger.Tap("Buttons/Poke");
  game.StepSeconds(3);
  EXPECT_EQ(Offered(), "Promote Kick");
  EXPECT_EQ(finger.Read("Buttons/Poked"), "7h 59m");
  Pass(7 * Hour + 20 * Minute);
  finger.Tap("Buttons/Poked");
  EXPECT_EQ(finger.Read("Message/Line"), "You can nudge again in 39 min.");
  Pass(Hour);
  game.StepSeconds(1);
  EXPECT_EQ(Offered(), "Promote Poke Kick");
}

TEST_F(TeamScreensTest, SavingATeamTakesWhatThePlayerHasTouchedAndKeepsTheRest) {
  CreateTeamRequest request;
  request.TeamName = "Oat Cakes";
  request.Description = "Oat";
  request.SymbolId = "TEAM_BADGE_7";
  request.Language = "de";
  request.RequiresJoinApproval = true;
  request.MinLevel = 0;
  ASSERT_TRUE(Await([&](auto done) { Teams().CreateTeam(request, done); }));
  // On another device, the player lets somebody in and removes them.
  auto remove = [](const char* user) {
    const ValueMap member{
        {"teamId", Teams().TeamId()}, {"targetUserId", user}, {"acceptJoinRequest", true}};
    As(user, "teamJoinRequest", member);
    As(UserId(), "teamJoinResponse", member);
    As(UserId(), "teamKick", member);
  };
  remove("Max");
  ASSERT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  GuildManagerPopupController::Open(GuildTabType::Edit);
  game.StepSeconds(2);
  EXPECT_EQ(finger.Read("Level/Choice/Placeholder"), "0");
  finger.Tap("Name/Field");
  finger.Type(" 2");
  finger.Tap("Message/Field");
  for (int letter = 0; letter < 3; ++letter) finger.Press("Backspace");
  remove("Mia");
  finger.Tap("GuildBlockedUserListComponent/Blocked");
  finger.Tap("GuildCreateTeamPanel/Confirm");
  game.StepSeconds(1);
  const auto& team = Teams().TeamData();
  EXPECT_EQ(team->Name, "Oat Cakes 2");
  EXPECT_EQ(team->Description, "");
  EXPECT_EQ(team->SymbolId, "TEAM_BADGE_7");
  EXPECT_EQ(team->MinLevel, 0);
  EXPECT_EQ(team->Language, "de");
  EXPECT_TRUE(team->RequiresJoinApproval);
  EXPECT_EQ(team->BlockedUsers, std::vector<std::string>{"Mia"});
}

TEST_F(TeamScreensTest, ATeamsFormBeginsAtItsTopWhereverItWasLeft) {
  ASSERT_TRUE(Found());
  As("Mia", "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  ASSERT_TRUE(Await([](auto done) { Teams().JoinTeamResponse({"Mia", true}, done); }));
  ASSERT_TRUE(Await([](auto done) { Teams().KickPlayer(KickPlayerRequest("Mia"), done); }));
  auto open = [this](GuildTabType tab) {
    GuildManagerPopupController::Open(tab);
    game.StepSeconds(2);
  };
  open(GuildTabType::Edit);
  Ref<ScrollView> form = World::FindAny<GuildCreateTeamPanel>()->Object()->GetBelow<ScrollView>();
  form->SetPlace({0, 0.7f});  // longer than its window: it lists Mia as blocked
  open(GuildTabType::MyTeam);
  open(GuildTabType::Edit);
  EXPECT_FLOAT_EQ(form->Place().y, 1);
}

TEST_F(TeamScreensTest, NobodyLeavesTheirTeamForOneThatRefusesThemByNow) {
  ASSERT_TRUE(Found());
  std::string own = Teams().TeamId(), team = FoundAs("Mia", false);
  As("Max", "teamJoinRequest", {{"teamId", team}});
  std::string code = As("Max", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  auto agreeToLeave = [&](const char* join) {
    finger.Tap(join);
    game.StepSeconds(1);
    finger.Tap("Confirm");
    game.StepSeconds(2);
    EXPECT_EQ(Teams().TeamId(), own);
    EXPECT_EQ(As(UserId(), "teamGetData")["teamId"], own);
  };
  for (const auto& [member, value] :
       {std::pair<const char*, Value>{"minLevel", 70},
        std::pair<const char*, Value>{"requiresJoinApproval", true}}) {
    SCOPED_TRACE(member);
    As("Mia", "teamUpdate", {{"teamId", team}, {"minLevel", 0}});
    Teams().OnTeamInviteDeepLinkReceived({code});
    TakeQueue();
    As("Mia", "teamUpdate", {{"teamId", team}, {member, value}});
    agreeToLeave("Buttons/Join");
    EXPECT_FALSE(IsShown("GuildTeamInviteePopupController/Close"));
    finger.Tap("GuildTeamSmallMessagePopupController/Okay");
    game.StepSeconds(1);
  }

  ShowPopup<GuildTeamInfoPopupControllerExtended>(
      DataConverter::ToObject<TeamInfo>(As("Mia", "teamGetData", {{"teamId", team}})));
  game.StepSeconds(1);
  As("Mia", "teamUpdate", {{"teamId", team}, {"minLevel", 70}});
  agreeToLeave("GuildTeamInfoPopupControllerExtended/Join");
}

TEST_F(TeamScreensTest, WhoChangesTeamsIsNeverWithoutOneAndJoinsWithTheLevelThatTheyHave) {
  ASSERT_TRUE(Found());
  std::string team = FoundAs("Mia", false);
  As("Mia", "teamUpdate", {{"teamId", team}, {"minLevel", 65}});
  std::string code = As("Mia", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  Teams().OnTeamInviteDeepLinkReceived({code});
  PlayerRecord().maxLevelId = 65;
  TakeQueue();
  Heard<TeamDataUpdate> updates;
  finger.Tap("Buttons/Join");
  game.StepSeconds(1);
  finger.Tap("Confirm");
  game.StepSeconds(3);
  EXPECT_EQ(Teams().TeamId(), team);
  for (const TeamDataUpdate& update : updates.events) EXPECT_TRUE(update.TeamData);
  EXPECT_FALSE(PlayerRecord().TeamInviteeCode);
}

TEST_F(TeamScreensTest, AnInviteAboveThePlayersLevelOpensAtOnceAndLeavesThemTheirTeam) {
  ASSERT_TRUE(Found());
  std::string team = FoundAs("Mia", true);
  std::string code = As("Mia", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  PlayerRecord().maxLevelId = 40;
  Teams().OnTeamInviteDeepLinkReceived({code});
  game.StepSeconds(5);
  EXPECT_TRUE(IsShown("GuildTeamInviteePopupController/Close"));
  EXPECT_FALSE(IsShown("Buttons/Join"));
}

TEST_F(TeamScreensTest, WhoFollowsALinkThatLeadsNowhereIsToldWhy) {
  std::string team = JoinMiasTeam();
  std::string code = As("Mia", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  As("Mia", "teamKick", {{"teamId", team}, {"targetUserId", UserId()}});
  for (const auto& [link, answer] : {std::pair<std::string, std::string>{code, "has blocked you"},
                                     {"UNKNOWN", "no longer valid"}}) {
    Teams().OnTeamInviteDeepLinkReceived({link});
    TakeQueue();
    EXPECT_THAT(finger.Read("MessagePopupController/Message"), testing::HasSubstr(answer));
    finger.Tap("MessagePopupController/Confirm");
    game.StepSeconds(1);
  }
}

TEST_F(TeamScreensTest, AnInviteIsShownOnceBelowItsLevelAndComesBackWithIt) {
  PlayerRecord().maxLevelId = 40;
  std::string team = FoundAs("Mia", true);
  std::string code = As("Mia", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  Teams().OnTeamInviteDeepLinkReceived({code});
  TakeQueue();
  ASSERT_TRUE(IsShown("GuildTeamInviteePopupController/Close"));
  EXPECT_FALSE(IsShown("Buttons/Join"));
  finger.Tap("GuildTeamInviteePopupController/Close");
  TakeQueue();
  EXPECT_FALSE(IsShown("GuildTeamInviteePopupController/Close"));

  PlayerRecord().maxLevelId = 50;
  ASSERT_TRUE(Sync());
  TakeQueue();
  finger.Tap("Buttons/Join");
  game.StepSeconds(3);
  EXPECT_EQ(Teams().TeamId(), team);
  EXPECT_FALSE(PlayerRecord().TeamInviteeCode);
}

TEST_F(TeamScreensTest, TheReminderFindsATeamAndPaysOnlyWhoHasNone) {
  Backend().Cloud().Village().MoveIn();
  PlayerRecord().NextTeamResurfacingTime = 1;
  Teams().TryScheduleTeamResurfacingPopup();
  TakeQueue();
  finger.Tap("GuildResurfacingPopupController/Join");
  game.StepSeconds(3);
  EXPECT_TRUE(Teams().HasTeam());
  EXPECT_GT(PlayerRecord().unlimitedLivesMs, Now());

  UIManager::Instance()->CloseAllPopups();
  PlayerRecord().NextTeamResurfacingTime = 1;
  Teams().TryScheduleTeamResurfacingPopup();
  TakeQueue();
  EXPECT_FALSE(IsShown("GuildResurfacingPopupController/Close"));
}

}  // namespace
