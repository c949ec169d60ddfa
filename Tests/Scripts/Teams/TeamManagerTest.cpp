#include "Engine/Text/Terms.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

using testing::ElementsAre;
using TeamManagerTest = TeamTest;

TEST_F(TeamManagerTest, ALeaderTakesInPromotesHandsOverAndLeaves) {
  ASSERT_TRUE(Found());
  EXPECT_TRUE(Teams().IsTeamLeader());
  As("Mia", "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  ASSERT_TRUE(Teams().TeamData()->PendingMembers.contains("Mia"));
  EXPECT_TRUE(Await([](auto done) { Teams().JoinTeamResponse({"Mia", true}, done); }));
  EXPECT_TRUE(Teams().TeamData()->FindMember("Mia"));
  EXPECT_TRUE(Await([](auto done) { Teams().PromotePlayer(PromotePlayerRequest("Mia"), done); }));
  EXPECT_EQ(Teams().TeamData()->GetMemberRole("Mia"), TeamRole::CoLeader);
  EXPECT_TRUE(
      Await([](auto done) { Teams().MakePlayerLeader(MakePlayerLeaderRequest("Mia"), done); }));
  EXPECT_FALSE(Teams().IsTeamLeader());
  EXPECT_EQ(Teams().TeamData()->GetMemberRole(UserId()), TeamRole::CoLeader);

  PlayerRecord().NextTeamResurfacingTime = 0;
  EXPECT_TRUE(Await([](auto done) { Teams().LeaveTeam(done); }));
  EXPECT_FALSE(Teams().HasTeam());
  EXPECT_GT(PlayerRecord().NextTeamResurfacingTime, Now());
}

TEST_F(TeamManagerTest, WhatThePlayerMayNotDoIsNeverSent) {
  JoinMiasTeam();
  auto calls = std::make_shared<int>();
  Backend().Functions().Called.Add([calls](const FunctionCall&) { ++*calls; });
  UpdateTeamRequest emptyChange, change;
  change.BlockedUsers.emplace();
  const std::pair<std::function<void(TeamManager::Callback)>, const char*> cases[] = {
      {[&](auto done) { Teams().CreateTeam({}, done); }, "CreateTeam Request is invalid"},
      {[&](auto done) { Teams().UpdateTeam(emptyChange, done); }, "UpdateTeam Request is invalid"},
      {[&](auto done) { Teams().UpdateTeam(change, done); }, "Required permissions: TeamLeader"},
      {[&](auto done) { Teams().JoinTeamRequest(JoinTeamRequest("T"), done); },
       "Required permissions: NoTeam"},
      {[&](auto done) { Teams().JoinTeamResponse({"Max", {}}, done); },
       "JoinTeamResponse Request is invalid"},
      {[&](auto done) { Teams().KickPlayer(KickPlayerRequest("Mia"), done); },
       "KickPlayerRequest Required permissions: TeamCoLeader"},
      {[&](auto done) { Teams().ReportTeamMessage("", done); }, "Empty message id"},
      {[&](auto done) { Teams().SendLifeToTeamMemeber("Mia", done); },
       "No outstanding lives request for user Mia"},
      {[&](auto done) { Teams().SendLifeToTeamMemeber(UserId(), done); },
       "Player cannot send life to his own request"},
  };
  for (const auto& [operation, line] : cases) {
    EXPECT_FALSE(Await(operation)) << line;
    EXPECT_EQ(Logged(line), 1) << line;
  }
  EXPECT_EQ(*calls, 0);
}

TEST_F(TeamManagerTest, WhoWasRemovedKeepsNothingOfTheTeam) {
  std::string team = JoinMiasTeam();
  ASSERT_TRUE(Teams().TeamMessageData());
  PlayerRecord().PlayerInviteCode = "OURS";
  As("Mia", "teamKick", {{"teamId", team}, {"targetUserId", UserId()}});
  Heard<UserTeamLeaveEvent> left;
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  EXPECT_FALSE(Teams().HasTeam());
  EXPECT_FALSE(Teams().TeamData());
  EXPECT_FALSE(Teams().TeamMessageData());
  EXPECT_FALSE(PlayerRecord().PlayerInviteCode);
  EXPECT_EQ(left.Count(), 1);
}

TEST_F(TeamManagerTest, WhoIsRemovedIsToldInTheirOwnLanguage) {
  Terms::AddSource("test", "de", {{"Mail_Removed_Text", "Andere freuen sich auf dich!"}});
  Backend().Users().LogIn("Uli");
  As("Uli", "dataSync",
     {{"PLAYER_DATA", WriteJson(ValueMap{{"maxLevelId", 60}, {"playerLanguage", "de"}})}});
  ASSERT_TRUE(Found());
  As("Uli", "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  EXPECT_TRUE(Await([](auto done) { Teams().JoinTeamResponse({"Uli", true}, done); }));
  EXPECT_TRUE(Await([](auto done) { Teams().KickPlayer(KickPlayerRequest("Uli"), done); }));
  const Value mail = As("Uli", "LIST_MESSAGES")["messages"];
  EXPECT_EQ(mail.Items().back()["SubTitle"], "Andere freuen sich auf dich!");
}

TEST_F(TeamManagerTest, WhoHasChangedTeamsElsewhereFindsOnlyTheNewChat) {
  JoinMiasTeam();
  EXPECT_TRUE(Await([](auto done) { Teams().SendTeamMessage("To the old team", done); }));
  As(UserId(), "teamLeave", {});
  As(UserId(), "teamCreate",
     {{"name", "New Buns"},
      {"symbolId", "TEAM_BADGE_1"},
      {"language", "en"},
      {"requiresJoinApproval", false},
      {"minLevel", 50}});
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  ASSERT_EQ(Teams().TeamData()->Name, "New Buns");
  ASSERT_TRUE(game.StepUntil([] { return Teams().TeamMessageData() != nullptr; }));
  for (const auto& message : Teams().TeamMessageData()->ChatMessages)
    EXPECT_NE(message.Text, "To the old team");
}

TEST_F(TeamManagerTest, SaysWhyATeamDoesNotTakeThePlayer) {
  struct Case {
    const char* code;
    TeamErrorCode error;
    bool isShown;
  };
  for (Case each : {Case{"team_full", TeamErrorCode::TeamFull, true},
                    {"user_blocked", TeamErrorCode::UserBlocked, true},
                    {"TEAM_FULL", TeamErrorCode::Invalid, true},
                    {"no_team_available", TeamErrorCode::NoTeamAvailable, false}}) {
    Backend().Functions().Replace("teamJoinRequest", [=](const ValueMap&) {
      return FunctionReply{StatusCode::Ok, ValueMap{{"errorCode", each.code}}};
    });
    Heard<GuildSystemMessageEvent> messages;
    std::optional<TeamAnswer> answer;
    Teams().JoinTeamRequest(JoinTeamRequest("T"), [&](TeamAnswer given) { answer = given; });
    ASSERT_TRUE(game.StepUntil([&] { return answer.has_value(); }));
    EXPECT_FALSE(answer->Success);
    EXPECT_EQ(answer->Error, each.error);
    EXPECT_EQ(messages.Count() == 1, each.isShown) << each.code;
  }
  EXPECT_FALSE(Teams().IsJoinRequestPending("T"));
}

TEST_F(TeamManagerTest, AnApplicantWaitsUntilTheyAreTaken) {
  std::string team = FoundAs("Mia", true);
  EXPECT_TRUE(Await([&](auto done) { Teams().JoinTeamRequest(JoinTeamRequest(team), done); }));
  EXPECT_FALSE(Teams().HasTeam());
  EXPECT_TRUE(Teams().IsJoinRequestPending(team));
  As("Mia", "teamJoinResponse",
     {{"teamId", team}, {"targetUserId", UserId()}, {"acceptJoinRequest", true}});
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  EXPECT_EQ(Teams().TeamId(), team);
}

TEST_F(TeamManagerTest, TheChatGrowsByWhatIsNewAndEndsWithTheTeam) {
  JoinMiasTeam();
  auto texts = [] {
    std::vector<std::string> all;
    for (const auto& message : Teams().TeamMessageData()->ChatMessages) {
      if (message.Type == TeamMessageType::USER_CHAT) all.push_back(message.Text);
    }
    return all;
  };
  auto fetch = [](auto done) {
    Teams().GetTeamMessages({.afterMillis = Teams().TeamMessageData()->LatestMessageTimestamp(),
                             .appendToExisting = true},
                            done);
  };
  EXPECT_TRUE(Await([](auto done) { Teams().SendTeamMessage("Hello <b>", done); }));
  As("Mia", "teamSendMessage", {{"text", "Welcome!"}});
  EXPECT_TRUE(Await(fetch));
  EXPECT_THAT(texts(), ElementsAre("Hello <b>", "Welcome!"));
  EXPECT_TRUE(Await(fetch));
  EXPECT_THAT(texts(), ElementsAre("Hello <b>", "Welcome!"));

  std::optional<bool> isLateTaken;
  Teams().LeaveTeam();
  Teams().GetTeamMessages({}, [&](bool taken) { isLateTaken = taken; });
  ASSERT_TRUE(game.StepUntil([&] { return isLateTaken.has_value(); }));
  EXPECT_EQ(isLateTaken, false);
  EXPECT_FALSE(Teams().TeamMessageData());
}

// Lives.

TEST_F(TeamManagerTest, ALifeIsPaidOnceItIsKnownToBeSent) {
  JoinMiasTeam();
  As("Mia", "teamRequestLives");
  auto look = [](auto done) { Teams().GetTeamMessages({}, done); };
  EXPECT_TRUE(Await(look));
  EXPECT_FALSE(Teams().DidPlayerAlreadySendLivesToTeamMember("Mia"));
  Heard<LivesSentEvent> sent;
  Backend().Functions().Refuse("teamSendLife", StatusCode::Internal, 2);
  auto send = [](auto done) { Teams().SendLifeToTeamMemeber("Mia", done); };
  EXPECT_FALSE(Await(send));
  EXPECT_TRUE(Await(look));
  EXPECT_FALSE(Await(send));
  EXPECT_EQ(sent.Count(), 0);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);

  // The answer to a message brings the requests too.
  EXPECT_TRUE(Await([](auto done) { Teams().SendTeamMessage("Here you are", done); }));
  EXPECT_TRUE(Await(send));
  EXPECT_TRUE(Await(look));
  EXPECT_EQ(sent.Count(), 1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), Teams().TeamRemoteConfig().CoinsPerLifeSent);
  EXPECT_FALSE(Await(send));
  std::int64_t sentAt =
      Teams().TeamMessageData()->LifeRequests["Mia"].Received[UserId()].TimestampMillis;
  EXPECT_TRUE(ThePlayer().WasPaid("TeamLives", Format("Mia {0}", sentAt)))
      << "or another device that is not updated yet pays it again";

  StayAway(5 * Hour);
  As("Mia", "teamRequestLives");
  EXPECT_TRUE(Await(look));
  EXPECT_TRUE(Await(send)) << "she has asked again";
  EXPECT_EQ(sent.Count(), 2);

  StayAway(5 * Hour);
  As("Mia", "teamRequestLives");
  EXPECT_TRUE(Await(look));
  StayAway(5 * Hour);
  As("Mia", "teamRequestLives");
  EXPECT_TRUE(Await(send)) << "the chat still shows the request before";
  EXPECT_EQ(sent.Count(), 3);
}

TEST_F(TeamManagerTest, ALifeIsPaidOnceThoughTheAnswerDoesNotListTheRequest) {
  JoinMiasTeam();
  auto look = [](auto done) { Teams().GetTeamMessages({}, done); };
  auto send = [](auto done) { Teams().SendLifeToTeamMemeber("Mia", done); };
  Heard<LivesSentEvent> paid;
  int sent = 0;
  for (const ValueMap& answer : {ValueMap{{"lifeRequests", ValueMap()}}, ValueMap()}) {
    Backend().Functions().Replace("teamSendLife", [answer](const ValueMap& data) {
      As(UserId(), "teamSendLife", data);
      return FunctionReply{StatusCode::Ok, answer};
    });
    for (bool isChatOld : {false, true}) {
      As("Mia", "teamRequestLives");
      if (!isChatOld) EXPECT_TRUE(Await(look));
      EXPECT_TRUE(Await(send));
      EXPECT_EQ(paid.Count(), ++sent);
      EXPECT_TRUE(Await(look));
      EXPECT_EQ(paid.Count(), sent) << "it is listed again";
      StayAway(5 * Hour);
      As("Mia", "teamRequestLives");
      EXPECT_TRUE(Await(look));
      StayAway(5 * Hour);
    }
  }

  As("Mia", "teamRequestLives");
  game.Step(5);
  As(UserId(), "teamSendLife", {{"targetUserId", "Mia"}});
  PlayerRecord().Ledger.Paid["TeamLives"][Format("Mia {0}", Now())] = Now();
  EXPECT_TRUE(Await(look));
  EXPECT_EQ(paid.Count(), sent) << "an earlier version has paid it";
}

TEST_F(TeamManagerTest, LivesThatTheChatTellsOfLieInTheInbox) {
  JoinMiasTeam();
  auto look = [](auto done) { Teams().GetTeamMessages({}, done); };
  EXPECT_TRUE(Await([](auto done) { Teams().SendTeamLivesRequest(done); }));
  As("Mia", "teamSendLife", {{"targetUserId", UserId()}});
  EXPECT_TRUE(Await(look));
  game.Step(5);
  const auto& inbox = MailManager::Instance().Mail;
  EXPECT_TRUE(std::ranges::any_of(inbox, [](const SharedInboxItem& item) {
    const auto* mail = item->First<InGameMailInboxMessage>();
    return mail && mail->Type == InGameMessageType::TeamLife;
  }));
}

TEST_F(TeamManagerTest, WhatWasDoneIsKnownThoughTheAnswerWasLost) {
  auto loseNextAnswer = [](const char* function) {
    Backend().Functions().Replace(function, [function](const ValueMap& data) {
      Backend().Functions().Replace(function, {});
      Backend().Cloud().Answer({function, data}, Backend().Auth().Token());
      return FunctionReply{StatusCode::Unavailable};
    });
  };
  std::string team = FoundAs("Mia", false);
  loseNextAnswer("teamJoinRequest");
  EXPECT_TRUE(Await([&](auto done) { Teams().JoinTeamRequest(JoinTeamRequest(team), done); }));
  EXPECT_TRUE(game.StepUntil([] { return Teams().TeamMessageData() != nullptr; }));

  As("Mia", "teamRequestLives");
  auto look = [](auto done) { Teams().GetTeamMessages({}, done); };
  EXPECT_TRUE(Await(look));
  Heard<LivesSentEvent> sent;
  loseNextAnswer("teamSendLife");
  EXPECT_FALSE(Await([](auto done) { Teams().SendLifeToTeamMemeber("Mia", done); }));
  EXPECT_TRUE(Await(look));
  EXPECT_TRUE(Await(look));
  EXPECT_EQ(sent.Count(), 1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), Teams().TeamRemoteConfig().CoinsPerLifeSent);

  loseNextAnswer("teamLeave");
  EXPECT_TRUE(Await([](auto done) { Teams().LeaveTeam(done); }));
  EXPECT_FALSE(Teams().HasTeam());
}

TEST_F(TeamManagerTest, ARefusedRequestForLivesCanBeMadeAgain) {
  JoinMiasTeam();
  auto ask = [](auto done) {
    Teams().SendTeamLivesRequest(done);
    EXPECT_FALSE(Teams().CanPlayerRequestLives()) << "one is under way";
  };
  Backend().Functions().Refuse("teamRequestLives", StatusCode::Unavailable, 1);
  EXPECT_FALSE(Await(ask));
  EXPECT_FALSE(Teams().LifeRequestInProgress());
  EXPECT_TRUE(Await(ask));
  EXPECT_FALSE(Teams().CanPlayerRequestLives());
  EXPECT_NEAR(static_cast<double>(Teams().GetNextLivesRequestEligibleTime() - Now()),
              static_cast<double>(4 * Hour), 5000);
  StayAway(4 * Hour);
  EXPECT_TRUE(Teams().CanPlayerRequestLives());
}

TEST_F(TeamManagerTest, ARefusedChangeDoesNotOutdateALook) {
  ASSERT_TRUE(Found());
  auto apply = [&](const char* user) {
    As(user, "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  };
  apply("Mia");
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  FoundAs("Mia", false);
  apply("Max");
  Backend().SetDelay(1);
  Teams().GetTeamData();
  game.Step(5);
  Backend().SetDelay(0);
  EXPECT_FALSE(Await([](auto done) { Teams().JoinTeamResponse({"Mia", true}, done); }));
  game.StepSeconds(2);
  EXPECT_TRUE(Teams().TeamData()->PendingMembers.contains("Max"));
  EXPECT_FALSE(Teams().TeamData()->PendingMembers.contains("Mia"));
}

TEST_F(TeamManagerTest, ARefusalToJoinLeavesTheTeamThatALookFinds) {
  As(UserId(), "teamJoinRequest", {{"teamId", FoundAs("Mia", false)}});
  Backend().Functions().Replace("teamJoinRequest", [](const ValueMap&) {
    return FunctionReply{StatusCode::Ok, ValueMap{{"errorCode", "team_full"}}};
  });
  for (double lookTakes : {0.1, 3.}) {
    Teams().ParseTeamData({}, true);
    game.Step();
    Backend().SetDelay(lookTakes);
    Teams().GetTeamData();
    Backend().SetDelay(0.5);
    EXPECT_FALSE(Await([](auto done) { Teams().JoinTeamRequest(JoinTeamRequest("T"), done); }));
    game.StepSeconds(4);
    EXPECT_TRUE(Teams().HasTeam()) << "found after " << lookTakes << " s";
  }
}

TEST_F(TeamManagerTest, OfTwoChangesThatOvertakeEachOtherBothStay) {
  ASSERT_TRUE(Found());
  for (const char* user : {"Mia", "Max"})
    As(user, "teamJoinRequest", {{"teamId", Teams().TeamId()}});
  EXPECT_TRUE(Await([](auto done) { Teams().GetTeamData(done); }));
  Backend().SetDelay(1);
  Teams().JoinTeamResponse({"Mia", false});
  game.Step(5);
  Backend().SetDelay(0);
  Teams().JoinTeamResponse({"Max", false});
  game.StepSeconds(2);
  EXPECT_TRUE(Teams().TeamData()->PendingMembers.empty());
}

TEST_F(TeamManagerTest, ALookThatAChangeOfAccountEndsIsNoError) {
  JoinMiasTeam();
  Backend().SetDelay(1);
  Teams().GetTeamEventData();
  game.Step(5);
  Backend().Auth().SignInAs("Max");
  game.StepSeconds(2);
  EXPECT_EQ(Logged("[TeamManager] GetTeamEventData error"), 0);
}

TEST_F(TeamManagerTest, ALateReplyToALoginUndoesNothing) {
  std::string closed = FoundAs("Mia", true), open = FoundAs("Max", false);
  for (const std::string& team : {closed, open}) {
    Backend().SetDelay(2);
    TurboStartData::Refresh();
    game.Step(5);
    Backend().SetDelay(0);
    EXPECT_TRUE(Await([&](auto done) { Teams().JoinTeamRequest(JoinTeamRequest(team), done); }));
    game.StepSeconds(4);
    EXPECT_TRUE(team == closed ? Teams().IsJoinRequestPending(team) : Teams().HasTeam());
  }
}

TEST_F(TeamManagerTest, ALateReplyOfTheChatLeavesTheLivesAskedForSince) {
  JoinMiasTeam();
  Backend().SetDelay(1);
  Teams().GetTeamMessages();
  game.Step(5);
  Backend().SetDelay(0);
  EXPECT_TRUE(Await([](auto done) { Teams().SendTeamLivesRequest(done); }));
  game.StepSeconds(2);
  EXPECT_TRUE(Teams().TeamMessageData()->FindLivesRequest(UserId()));
}

TEST_F(TeamManagerTest, OnlyTheLastSearchTellsWhatItFinds) {
  Heard<TeamSearchResultsUpdate> results;
  Backend().SetDelay(1);
  Teams().TeamSearch(TeamSearchRequest("Buns"));
  Backend().SetDelay(0);
  Teams().TeamSearch(TeamSearchRequest(""));
  game.StepSeconds(2);
  EXPECT_EQ(results.Count(), 1);
}

// Invites.

TEST_F(TeamManagerTest, ALinkInvitesUnlessItIsVoid) {
  std::string team = FoundAs("Mia", false);
  std::string code = As("Mia", "teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText();
  auto isOffered = [&](const std::string& link) {
    Teams().ClearInvite(PlayerRecord().TeamInviteeCode.value_or(""));
    CommandQueue::Instance().FlushCommandQueue();
    Teams().OnTeamInviteDeepLinkReceived({link});
    game.StepSeconds(0.5);
    const auto& invite = Teams().TeamInviteeData();
    return invite && invite->Team.TeamId == team && PlayerRecord().TeamInviteeCode == link;
  };
  EXPECT_TRUE(isOffered(code));
  EXPECT_EQ(Teams().TeamInviteeData()->Sender.PlayerName, "Mia");
  EXPECT_FALSE(isOffered("UNKNOWN"));
  EXPECT_FALSE(PlayerRecord().TeamInviteeCode);
  Teams().OnTeamInviteDeepLinkReceived({});
  As("Max", "teamJoinRequest", {{"teamId", team}});
  As("Mia", "teamLeave");
  EXPECT_FALSE(isOffered(code));
  EXPECT_FALSE(PlayerRecord().TeamInviteeCode);
}

TEST_F(TeamManagerTest, OfTwoLinksTheLastOneInvites) {
  std::string codes[2];
  for (int i = 0; const char* user : {"Mia", "Max"})
    codes[i++] =
        As(user, "teamCreateInvite", {{"teamId", FoundAs(user, false)}})["inviteCode"].ToText();
  Backend().SetDelay(1);
  Teams().OnTeamInviteDeepLinkReceived({codes[0]});
  game.Step(5);
  Backend().SetDelay(0);
  Teams().OnTeamInviteDeepLinkReceived({codes[1]});
  game.StepSeconds(3);
  ASSERT_TRUE(Teams().TeamInviteeData());
  EXPECT_EQ(Teams().TeamInviteeData()->InviteCode, codes[1]);
}

// The way into a team.

TEST_F(TeamManagerTest, ThePlayerIsPlacedInATeamOnce) {
  std::string team = FoundAs("Mia", false);
  Teams().TryPlayFtueSequences();
  EXPECT_TRUE(PlayerRecord().AutoJoinTeamAttempted);
  ASSERT_TRUE(game.StepUntil([] { return Teams().HasTeam(); }));
  EXPECT_EQ(Teams().TeamId(), team);
  EXPECT_TRUE(Await([](auto done) { Teams().LeaveTeam(done); }));
  Teams().TryPlayFtueSequences();
  game.StepSeconds(0.5);
  EXPECT_FALSE(Teams().HasTeam());
}

}  // namespace
