#include <fstream>

#include "Engine/Input/Fingertip.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamInviteePopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Backend/TwoGames.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

constexpr const char* Greeting = "Come in, the <b>bread</b> is warm.";
constexpr const char* Thanks = "It smells lovely!";

TeamManager& Teams() { return TeamManager::Instance(); }
Ref<GuildManagerPopupController> Popup() {
  return UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
}
std::string NotePath(const char* name) { return TwoGames::Folder() + "/" + name + ".note"; }

void OpenTeams(TestGame& game, GuildTabType tab) {
  GuildManagerPopupController::Open(tab);
  EXPECT_TRUE(game.StepUntil([] { return Popup() != nullptr; }));
  game.StepSeconds(8);
}

void Write(TestGame& game, const char* text) {
  Fingertip finger(game);
  finger.Tap("GuildChatPanel/Write");
  finger.Type(text);
  finger.Press("Return");
  game.StepSeconds(3);
}

/// Founds a private team, invites the other player, and finally kicks them.
void PlayLeader(TestGame& game) {
  Teams().LeaveTeam();
  EXPECT_TRUE(game.StepUntil([] { return !Teams().HasTeam(); }));
  CreateTeamRequest request;
  request.TeamName = "Oat Cakes";
  request.SymbolId = "TEAM_BADGE_1";
  request.Language = "en";
  request.RequiresJoinApproval = true;
  request.MinLevel = 50;
  Teams().CreateTeam(request);
  EXPECT_TRUE(game.StepUntil([] { return Teams().IsTeamLeader(); }));
  Teams().CreateTeamInvite(CreateInviteRequest(Teams().TeamId()));
  game.StepSeconds(1);
  std::ofstream(NotePath("link")) << SDKManager::Instance()->GetTeamInviteUrl();
  OpenTeams(game, GuildTabType::Chat);
  Write(game, Greeting);
  TwoGames::MeetAt("invited");
  TwoGames::MeetAt("written");
  game.StepSeconds(20);
  EXPECT_EQ(Fingertip::Read("GuildChatTeamListComponent/Bubble/Message"), Thanks);

  std::string other;
  std::ifstream(NotePath("guest")) >> other;
  EXPECT_TRUE(Teams().TeamData()->FindMember(other));  // known since the chat has told of them
  Teams().KickPlayer(KickPlayerRequest(other));
  EXPECT_TRUE(game.StepUntil([&] { return !Teams().TeamData()->FindMember(other); }));
  TwoGames::MeetAt("kicked");
}

/// Follows the link, which leads out of the old team.
void PlayGuest(TestGame& game) {
  std::ofstream(NotePath("guest")) << AuthManager::Instance().UserId();
  TwoGames::MeetAt("invited");
  std::string link, oldTeam = Teams().TeamId();
  std::ifstream(NotePath("link")) >> link;
  SDKManager::Instance()->TryParseLink(link);
  EXPECT_TRUE(game.StepUntil(
      [] { return UIManager::Instance()->IsPopupActive<GuildTeamInviteePopupController>(); }));
  game.StepSeconds(2);
  Fingertip finger(game);
  finger.Tap("Buttons/Join");
  game.StepSeconds(2);
  finger.Tap("Confirm");
  game.StepSeconds(3);
  finger.Tap("Okay");
  EXPECT_TRUE(game.StepUntil([] { return Popup() != nullptr; }));
  game.StepSeconds(8);
  EXPECT_NE(Teams().TeamId(), oldTeam);
  EXPECT_EQ(Fingertip::Read("GuildChatTeamListComponent/Bubble/Message"), Greeting);
  Write(game, Thanks);
  Popup()->OnCancel();
  game.StepSeconds(2);
  TwoGames::MeetAt("written");
  TwoGames::MeetAt("kicked");
  OpenTeams(game, GuildTabType::Chat);
  EXPECT_FALSE(Teams().HasTeam());
  EXPECT_EQ(Popup()->ActiveTabType(), GuildTabType::Search);
}

void PlayOneGame() {
  TwoGames::Game game;
  game.KeepCalm();
  TwoGames::MeetAt("start");
  ASSERT_TRUE(
      StartAs(game, "EverythingOpen", {{"--backend", TwoGames::Folder() + "/Village.sqlite"}}));
  game.StepSeconds(2);
  TwoGames::Name() == "Ada" ? PlayLeader(game) : PlayGuest(game);
}

TEST(TwoTeammatesTest, MeetByALinkWriteAndPartAgain) {
  if (TwoGames::IsOne()) return PlayOneGame();
  ScratchFolder shared;
  TwoGames::Run(shared, {"start", "invited", "written", "kicked"});
}

}  // namespace
