#include <gmock/gmock.h>

#include "Backend/Phone/LocalAttribution.h"
#include "Engine/App/Clipboard.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Launch.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Tests/Backend/TestBackend.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"

namespace {

using Texts = SDKManager::Texts;

/// The code with which the player is invited to a team.
std::string InviteToTeam() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return "";
  return PlayerRecord().TeamInviteeCode.value_or("");
}

class LinksTest : public BackendTest {
 protected:
  static Ref<SDKManager> Sdk() { return SDKManager::Instance(); }

  /// The queued commands and the registered inviters since the last call.
  Texts Outcome() {
    Texts outcome;
    CommandQueue& queue = CommandQueue::Instance();
    for (const auto& command : queue.Commands()) outcome.push_back(command->ClassName());
    queue.FlushCommandQueue();
    game.StepSeconds(0.2);
    for (FunctionCall& call : CallsOf("REGISTER_FRIEND_INSTALL"))
      outcome.push_back(call.Data["REF_ID"].ToText());
    calls.clear();
    return outcome;
  }
};

TEST_F(LinksTest, FollowsEveryPartThatNamesAPath) {
  StartServices();
  const std::pair<const char*, Texts> cases[] = {
      {"bwk://inbox", {"OpenDeepLinkInboxCommand"}},
      {"bwk://store?from=mail", {"OpenDeepLinkStoreCommand"}},
      {"bwk://invite/ADA?from=mail", {"ADA"}},
      {"bwk://invite/2", {"2"}},
      {"bwk://invite/store", {"OpenDeepLinkStoreCommand", "store"}},
      {"https://go.example/invite/ADA?deep_link=bwk%3A%2F%2Finvite%2FADA", {"ADA"}},
      {"bwk://INBOX", {}},
      {"bwk://invite", {}},
      {"bwk://invite/", {}},
      {"inbox", {}},
  };
  for (const auto& [link, expected] : cases) {
    Sdk()->TryParseLink(link);
    EXPECT_EQ(Outcome(), expected) << link;
  }
}

TEST_F(LinksTest, NotificationsLeadWhereTheirActionSays) {
  StartServices();
  for (std::string json :
       {R"({"Action":"inbox"})", R"({"Action":1})", R"({"Id":2})", R"({"Action":77})"})
    Sdk()->DeepLinkNotification(json);
  for (const char* action : {"store", "cellar"})
    Sdk()->DeepLinkNotification(std::map<std::string, std::string>{{"Action", action}});
  EXPECT_THAT(Outcome(),
              testing::UnorderedElementsAre("OpenDeepLinkInboxCommand", "OpenDeepLinkInboxCommand",
                                            "OpenDeepLinkStoreCommand"));
}

TEST_F(LinksTest, TheLastInviteWaitsForTheSignIn) {
  game.StartRoot();
  Sdk()->InitAttribution();
  Sdk()->TryParseLink("bwk://invite/ADA");
  LocalAttribution::Instance().DeliverDeferredLink("bwk://invite/BO");
  EXPECT_EQ(Outcome(), Texts());
  AuthManager::Instance().Init();
  EXPECT_EQ(Outcome(), Texts{"BO"});
}

TEST_F(LinksTest, AnInviteIsSentUntilTheBackEndHasReplied) {
  StartServices();
  const std::pair<StatusCode, bool> cases[] = {{StatusCode::Ok, false},
                                               {StatusCode::Unavailable, true},
                                               {StatusCode::Internal, true},
                                               {StatusCode::NotFound, false}};
  for (auto [status, isSentAgain] : cases) {
    backend.Functions().Refuse("REGISTER_FRIEND_INSTALL", status, 1);
    Sdk()->TryParseLink("bwk://invite/ADA");
    EXPECT_EQ(Outcome(), Texts{"ADA"});
    Events::Raise(NetworkStatusChangedEvent{.IsOffline = false});
    EXPECT_EQ(Outcome(), isSentAgain ? Texts{"ADA"} : Texts()) << ToText(status);
  }
}

TEST_F(LinksTest, AnInviteWaitsForTheConnectionOfWhoFollowedIt) {
  StartServices();
  const std::string own = AuthManager::Instance().UserId();
  GameManager::Instance()->SetOffline(true);
  Sdk()->TryParseLink("bwk://invite/ADA");
  EXPECT_EQ(Outcome(), Texts());
  GameManager::Instance()->SetOffline(false);
  for (const std::string& user : {backend.Users().Create(), own}) {
    backend.Auth().SignInAs(user);
    Events::Raise(NetworkStatusChangedEvent{.IsOffline = false});
    EXPECT_EQ(Outcome(), user == own ? Texts{"ADA"} : Texts());
  }
}

TEST_F(LinksTest, AllInvitesWaitForTheConnection) {
  StartServices();
  GameManager::Instance()->SetOffline(true);
  for (const char* link :
       {"bwk://invite/ADA", "bwk://invite/BO", "bwk://invite/ADA", "bwk://invite"})
    Sdk()->TryParseLink(link);
  EXPECT_EQ(Outcome(), Texts());
  GameManager::Instance()->SetOffline(false);
  Events::Raise(NetworkStatusChangedEvent{.IsOffline = false});
  EXPECT_EQ(Outcome(), (Texts{"ADA", "BO"}));
  Events::Raise(NetworkStatusChangedEvent{.IsOffline = false});
  EXPECT_EQ(Outcome(), Texts());
}

TEST(LinksAtLaunchTest, ALinkArrivesFromTheStartAndFromASecondCopy) {
  TestGame game;
  Launch launch;
  launch.playerFolder = Files::Folder();
  launch.link = "bwk://tinvite/FIRST";
  launch.Begin();
  EXPECT_TRUE(game.StepUntil([] { return InviteToTeam() == "FIRST"; }));
  Launch second;
  second.link = "bwk://tinvite/SECOND";
  ASSERT_TRUE(second.HandOverLink());
  EXPECT_TRUE(game.StepUntil([] { return InviteToTeam() == "SECOND"; }));
  EXPECT_THAT(Files::List("Links"), testing::IsEmpty());
}

TEST(LinksAtLaunchTest, AnInviteOutlivesTheGameThatCouldNotSendIt) {
  ScratchFolder device;
  std::string inviter;
  auto friends = [] { return SocialManager::Instance()->GetTotalFriendsCount(); };
  auto play = [&](const std::function<void(TestGame&)>& visit) {
    CoinsAfterStartOn(device, "AfterTutorial", "Leagues", "2027-03-01", true, visit);
  };
  int before = 0;
  play([&](TestGame&) {
    before = friends();
    inviter = LocalBackend::Instance().Users().Create();
    GameManager::Instance()->SetOffline(true);
    SDKManager::Instance()->TryParseLink("bwk://invite/" + inviter);
  });
  play([&](TestGame&) { EXPECT_EQ(friends(), before + 1); });
}

TEST_F(LinksTest, ASharedInviteArrivesUsableInEveryWay) {
  ASSERT_TRUE(game.StartToMap());
  PlayerRecord().PlayerInviteCode = "K7";
  const std::string user = AuthManager::Instance().UserId();
  const std::string friendLink = Sdk()->GetInviteUrl(), teamLink = Sdk()->GetTeamInviteUrl();
  EXPECT_THAT(friendLink,
              testing::EndsWith("&label=" + user + "&deep_link=bwk%3A%2F%2Finvite%2F" + user));
  const std::pair<void (SDKManager::*)(), std::string> ways[] = {
      {&SDKManager::NativeShare, friendLink},
      {&SDKManager::GuildInviteNativeShare, teamLink},
      {&SDKManager::NativeShareViaEmail, friendLink},
      {&SDKManager::GuildInviteNativeShareViaEmail, teamLink},
      {&SDKManager::NativeShareViaSMS, "Come and play Brindlewick with me! " + friendLink},
      {&SDKManager::GuildInviteNativeShareViaSMS, "Join my team in Brindlewick! " + teamLink},
  };
  for (const auto& [share, text] : ways) {
    (*Sdk().*share)();
    game.StepSeconds(0.5);
    Fingertip(game).Tap("Choices/Copy");
    EXPECT_EQ(Clipboard::Get(), text);
  }
  Sdk()->TryParseLink(teamLink);
  EXPECT_EQ(InviteToTeam(), "K7");
}

}  // namespace
