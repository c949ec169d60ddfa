#include <gmock/gmock.h>

#include "Backend/Domains/PushTokens.h"
#include "Backend/Phone/LocalPhone.h"
#include "Engine/Core/Log.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/OverwritePlayerProgressController.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::ElementsAre;
using Operation = LocalAuth::Operation;
using LoginOutcome = LocalSocialKit::LoginOutcome;
using enum AuthEvent::Type;

class FacebookLinkTest : public BackendTest {
 protected:
  FacebookLinkTest() {
    backend.Social().SetMember("ada");
    EXPECT_TRUE(game.StartToTitle());
    user = Auth().UserId();
    heard.events.clear();
  }

  static AuthManager& Auth() { return AuthManager::Instance(); }

  /// The events since the last call, once nothing is pending.
  std::vector<AuthEvent::Type> Outcome() {
    game.StepSeconds(1);
    EXPECT_FALSE(UIManager::Instance()->IsPopupActive<PendingActionController>());
    std::vector<AuthEvent::Type> types;
    for (const AuthEvent& event : std::exchange(heard.events, {})) types.push_back(event.EventType);
    return types;
  }
  std::vector<AuthEvent::Type> LogIn() {
    Auth().FacebookLogin("Settings");
    return Outcome();
  }
  /// Makes an account at level 30 that the login belongs to.
  std::string MakeOtherAccount() {
    std::string other = backend.Users().Create();
    backend.Users().Link(other, FACEBOOK_PROVIDER_ID, "ada");
    backend.Tables().Run("INSERT INTO records VALUES (?, ?)", {other, R"({"maxLevelId": 30})"});
    return other;
  }
  void LogInDuringLevel() {
    MakeOtherAccount();
    ASSERT_TRUE(game.PressPlay());
    MapController::Instance()->EnableMaps(false, false);
    LogIn();
    game.StepSeconds(3);
  }
  void ReturnToMap() {
    MapController::Instance()->EnableMaps(true, false);
    ASSERT_TRUE(game.StepUntil([] { return MapController::Instance()->MapIsReady(); }));
    Events::Raise(ExecuteCommandEvent());
    game.StepSeconds(2);  // first, a villager greets the player
  }
  /// Whether the player is asked which progress to keep.
  static bool IsAsked() {
    return UIManager::Instance()->IsPopupActive<OverwritePlayerProgressController>();
  }
  void TapTwice(const char* button) {
    for (int i = 0; i < 2; ++i) {
      Fingertip(game).Tap(button);
      game.StepSeconds(0.5);
    }
  }

  Heard<AuthEvent> heard;
  std::string user;
};

TEST_F(FacebookLinkTest, LinksUnlinksAndPaysTheRewardOnce) {
  int reward = EconomyManager::Instance()
                   .GetBundleInfo(Constants::IncentivizedFBConnectBundleId)
                   ->GetBundleHardCurrencyReward();
  int coins = ThePlayer().HardCurrencyBalance();
  EXPECT_THAT(LogIn(), ElementsAre(FacebookConnectBundleApplied, FacebookLinkSuccess));
  EXPECT_EQ(EventsOf("auth_event").at(1).Parameters["auth_context"], "Settings");
  EXPECT_EQ(EventsOf("auth_event").at(2).Parameters["auth_context"], "");
  EXPECT_THAT(backend.Tables().First("SELECT json FROM records").ToText(),
              testing::HasSubstr(R"("FacebookId":"ada")"));

  Auth().FacebookLogout();
  EXPECT_THAT(Outcome(), ElementsAre(FacebookUnlinkSuccess));
  EXPECT_TRUE(Auth().IsAnonymous());
  EXPECT_FALSE(PlayerRecord().FacebookId);

  EXPECT_THAT(LogIn(), ElementsAre(FacebookLinkSuccess));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + reward);
}

TEST_F(FacebookLinkTest, ALoginThatComesToNothingLeavesThePlayerAsBefore) {
  struct Case {
    LoginOutcome login;
    AuthError link;
    AuthEvent::Type told;
  };
  for (const Case& each : {
           Case{LoginOutcome::IsCancelled, AuthError::None, FacebookLinkCancelled},
           Case{LoginOutcome::Fails, AuthError::None, FacebookLinkFailed},
           Case{LoginOutcome::Succeeds, AuthError::Cancelled, FacebookLinkFailed},
           Case{LoginOutcome::Succeeds, AuthError::ProviderAlreadyLinked, FacebookLinkFailed},
       }) {
    backend.Social().SetLoginOutcome(each.login);
    backend.Auth().Refuse(Operation::Link, each.link);
    EXPECT_THAT(LogIn(), ElementsAre(each.told)) << ToText(each.link);
    EXPECT_TRUE(Auth().IsAnonymous());
  }
  GameManager::Instance()->SetOffline(true);
  EXPECT_THAT(LogIn(), ElementsAre(NetworkRequired));
}

TEST_F(FacebookLinkTest, TakesThePlaceOfAnEarlierLink) {
  backend.Users().Link(user, FACEBOOK_PROVIDER_ID, "bob");
  EXPECT_EQ(LogIn().back(), FacebookLinkSuccess);
  EXPECT_EQ(backend.Users().Describe(user).Providers.at(FACEBOOK_PROVIDER_ID), "ada");
}

TEST_F(FacebookLinkTest, WhoHasNoProgressGoesOnWithTheOtherAccount) {
  std::string other = MakeOtherAccount();
  EXPECT_THAT(LogIn(), ElementsAre(BackendAuthComplete, BackendIdentityChange));
  EXPECT_EQ(Auth().UserId(), other);
  EXPECT_EQ(PlayerRecord().maxLevelId, 30);
  EXPECT_EQ(PlayerRecord().FacebookId, "ada");
}

TEST_F(FacebookLinkTest, TheTitleEndsWhileTheOtherRecordIsOnItsWay) {
  MakeOtherAccount();
  std::vector<std::string> errors;
  int listener = Log::Listen([&](const Log::Entry& entry) {
    if (entry.kind != Log::Kind::Message && entry.kind != Log::Kind::Warning)
      errors.push_back(entry.text);
  });
  backend.Functions().Called.Add([this](const FunctionCall& call) {
    if (call.Name == "GET_PLAYER_DATA") backend.SetDelay(3);
  });
  Auth().FacebookLogin("Settings");
  EXPECT_TRUE(game.StepUntilHeard<TitleAnimationCompleteEvent>());
  EXPECT_FALSE(PlayerPersistenceManager::IsPlayerLoaded());
  game.StepSeconds(5);
  EXPECT_EQ(PlayerRecord().maxLevelId, 30);
  Log::StopListening(listener);
  EXPECT_THAT(errors, ElementsAre());
}

TEST_F(FacebookLinkTest, WhoHasProgressChooses) {
  std::string other = MakeOtherAccount();
  PlayerRecord().maxLevelId = 3;
  EXPECT_THAT(LogIn(), ElementsAre());
  TapTwice("KeepLocal");
  EXPECT_THAT(Outcome(), ElementsAre(FacebookLinkCancelled));
  EXPECT_EQ(Auth().UserId(), user);

  // The old record does not reach the other account, even if a listener syncs at the event.
  Events::AddListener(+[](const AuthEvent&) { ThePlayer().DataSync(); });
  LogIn();
  TapTwice("LoadCloud");
  EXPECT_THAT(Outcome(), ElementsAre(BackendAuthComplete, BackendIdentityChange));
  EXPECT_EQ(Auth().UserId(), other);
  EXPECT_EQ(PlayerRecord().maxLevelId, 30);
}

TEST_F(FacebookLinkTest, NothingOfTheOldAccountStays) {
  std::string other = MakeOtherAccount();
  Ref<GameManager> root = GameManager::Instance();
  root->Commands().AddCommand(AppCommands::OpenRateOurGame());
  root->OnDeepLinkReceived("bwk://inbox");
  PlayerEventManager::Instance()->LeagueTier = 3;
  PlayerRecord().inventory[Constants::PreRegToken] = 1;
  PlayerRecord().maxLevelId = PostLevelWinManager::Instance().LevelId = 25;
  root->MailManager().FetchMail();
  LocalPhone::Instance().Permissions().SetGranted({AndroidPermissions::PostNotifications}, true);
  NotificationHelpers::RefreshPushTokensOnStartup();
  game.StepSeconds(1);
  auto reaches = [&](const std::string& userId) {
    return PushTokens::Send(backend.Tables(), userId, {{"Action", "none"}});
  };
  auto waits = [&](std::string_view command) {
    return std::ranges::any_of(root->Commands().Commands(), [&](const auto& queued) {
      return queued->ClassName() == command && !queued->IsExpired();
    });
  };
  EXPECT_TRUE(waits("OpenRateOurGameCommand") && waits("OpenDeepLinkInboxCommand"));
  auto giftsForWaiting = [&] {
    return std::ranges::count(root->MailManager().Mail, InboxItem::MessageType::PreReg,
                              &InboxItem::messageType);
  };
  EXPECT_EQ(giftsForWaiting(), 1);
  EXPECT_TRUE(reaches(user));

  LogIn();
  TapTwice("LoadCloud");
  Outcome();
  EXPECT_FALSE(waits("OpenRateOurGameCommand"));
  EXPECT_TRUE(waits("OpenDeepLinkInboxCommand"));
  EXPECT_EQ(PlayerEventManager::Instance()->LeagueTier, 0);
  EXPECT_EQ(PostLevelWinManager::Instance().LevelId, 0) << "a win opens things on the map";
  EXPECT_EQ(giftsForWaiting(), 0);
  EXPECT_FALSE(reaches(user));
  EXPECT_TRUE(reaches(other));
}

TEST_F(FacebookLinkTest, TheChoiceWaitsForWhoHasGoneIntoALevel) {
  LogInDuringLevel();
  EXPECT_FALSE(IsAsked());
  ReturnToMap();
  EXPECT_TRUE(IsAsked());
}

TEST_F(FacebookLinkTest, WhoseLoginHasEndedMeanwhileHasNoChoice) {
  LogInDuringLevel();
  backend.Social().LogOut();
  ReturnToMap();
  EXPECT_FALSE(IsAsked());
}

TEST_F(FacebookLinkTest, StartsOverWhenTheOtherRecordCannotBeHad) {
  MakeOtherAccount();
  backend.Functions().Refuse("GET_PLAYER_DATA", StatusCode::Internal, 1);
  EXPECT_THAT(LogIn(), ElementsAre(BackendAuthComplete));
  Fingertip(game).Tap("Confirm");
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_EQ(PlayerRecord().maxLevelId, 30);
}

TEST_F(FacebookLinkTest, TheTitleCanBePlayedWhenTheConnectionGoesDuringALogin) {
  MakeOtherAccount();
  backend.Auth().Refuse(Operation::SignIn, AuthError::NetworkRequestFailed);
  game.StepSeconds(4);
  backend.SetDelay(0.1);
  Fingertip(game).Tap("FacebookButton");
  backend.Functions().Refuse("GET_SERVER_TIME", StatusCode::Unavailable);
  GameManager::Instance()->SetOffline(true);
  EXPECT_THAT(Outcome(), ElementsAre(NetworkRequired));
  EXPECT_TRUE(Auth().IsAnonymous());
  Fingertip(game).Tap("Confirm");
  game.StepSeconds(1);
  EXPECT_NO_THROW(Fingertip(game).Tap("PlayButton"));
}

TEST_F(FacebookLinkTest, AtTheStartOnlyTheAccountsOwnLoginStays) {
  LogIn();
  for (bool isLinked : {true, false}) {
    if (!isLinked) backend.Users().Unlink(user, FACEBOOK_PROVIDER_ID);
    game.StepSeconds(1);  // until the title is uncovered
    GameManager::Instance()->RestartApplication();
    ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
    EXPECT_EQ(AuthManager::IsLoggedInToFacebook(), isLinked);
    EXPECT_EQ(PlayerRecord().FacebookId.has_value(), isLinked);
  }
}

}  // namespace
