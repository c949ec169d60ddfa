#include "Scripts/Services/SignIn/FacebookLink.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/OverwritePlayerProgressController.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Services/SignIn/TaskHandler.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"

using enum AuthEvent::Type;

namespace {

const std::vector<std::string> FACEBOOK_PERMISSIONS{"public_profile", "email", "user_friends"};

AuthService& Auth() { return HostedServices::Instance().Auth(); }
SocialKit& Social() { return HostedServices::Instance().Social(); }

SocialAccessToken Login() { return Social().AccessToken().value_or(SocialAccessToken()); }
AuthCredential Credential() { return {FACEBOOK_PROVIDER_ID, Login().Token}; }

/// The signed-in user's id at a provider; none unless it is linked.
std::optional<std::string> LinkedId(const char* providerId) {
  const auto& user = Auth().CurrentUser();
  if (!user || !user->Providers.contains(providerId)) return std::nullopt;
  return user->Providers.at(providerId);
}

void EndSocialLogin() {
  Social().LogOut();
  SocialManager::Instance()->Logout();
}

void OpenPendingPopup() { ShowPopup<PendingActionController>(); }

void ClosePendingPopups() { UIManager::Instance()->ClosePopupsOfType<PendingActionController>(); }

/// Removes what waits, or is shown on the map, for the previous player.
void ForgetPlayer() {
  CommandQueueHelpers::ForgetPlayer();
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->ClearAllNotices();
}

void QueueReward(const StoreItem& bundle) {
  Ref<GameManager> root = GameManager::Instance();
  bool isMapReady = root->IsStartUpCompleted() && MapController::Exists() &&
                    MapController::Instance()->MapIsReady();
  CommandQueue::Instance().AddCommand(
      Make<OpenProgressionBonusPopupCommand>(CommandQueue::CommandType::SERVER_DRIVEN_ACTION,
                                             bundle.Reward, RewardPresentation{.skipTweens = true}),
      isMapReady);
}

}  // namespace

FacebookLink::~FacebookLink() {
  Unsubscribe();
  Events::RemoveListener(this, &FacebookLink::OnNewIntent);
}

// Logging in.

void FacebookLink::LogIn(std::string context) {
  if (Social().IsLoggedIn() || RefuseOffline()) return;
  _owner._authContext = std::move(context);
  _startupTime = GameManager::Instance()->LastStartupTime();
  _isAwaited = true;
  Events::AddListener(this, &FacebookLink::OnNewIntent);
  Completion<SocialLoginResult> onComplete = Then(&FacebookLink::OnLoginComplete);
  Social().LogIn(FACEBOOK_PERMISSIONS, [self = Ref(this), onComplete](SocialLoginResult result) {
    if (onComplete) return onComplete(std::move(result));
    if (self) self->DropForeignLogin();  // the player has been told that it failed
  });
  EndOnDeadLine(onComplete);
}

/// The social network itself gives up only after a minute. A login has no other limit, because the
/// player may take their time on its page. The check is repeated after longer and longer pauses.
void FacebookLink::EndOnDeadLine(const Completion<SocialLoginResult>& login, double pause) {
  Timers::AfterReal(pause, [login, pause] {
    if (!login || !GameManager::Exists()) return;
    GameManager::Instance()->AssertInternetReachability([login, pause](bool isReachable) {
      if (!login) return;
      if (isReachable) return EndOnDeadLine(login, 2 * pause);
      login({.Cancelled = false, .Error = "There is no connection"});
    });
  });
}

bool FacebookLink::RefuseOffline() {
  if (!GameManager::IsGameOffline()) return false;
  GameManager::Instance()->OpenOnlineRequiredPopup();
  _owner.RaiseEvent(NetworkRequired);
  return true;
}

/// Called when the player returns to the game, but not through the login.
void FacebookLink::OnNewIntent(const NewIntentCallback&) {
  Events::RemoveListener(this, &FacebookLink::OnNewIntent);
  _isAwaited = false;
  _owner.RaiseEvent(FacebookLinkCancelled);
}

void FacebookLink::OnLoginComplete(const SocialLoginResult& result) {
  Events::RemoveListener(this, &FacebookLink::OnNewIntent);
  const bool isAwaited = std::exchange(_isAwaited, false);
  if (result.Cancelled) return _owner.RaiseEvent(FacebookLinkCancelled);
  if (!result.Error.empty()) {
    DebugLog::LogError("[AuthManager] OnFacebookLoginComplete Error: " + result.Error);
    return isAwaited ? TellOfFailure(FacebookLinkFailed) : _owner.RaiseEvent(FacebookLinkFailed);
  }
  OpenPendingPopup();
  UserPropertiesManager::SetUserProperty("fb_connected", "True");
  Link(true);
}

bool FacebookLink::HasGameStartedOver() const {
  Ref<GameManager> root = GameManager::Instance();
  return root->IsRestarting() || root->LastStartupTime() != _startupTime;
}

void FacebookLink::DropForeignLogin() {
  if (Social().IsLoggedIn() && LinkedId(FACEBOOK_PROVIDER_ID) != Login().UserId) EndSocialLogin();
}

// Linking.

void FacebookLink::Link(bool mayRelink) {
  TaskHandler handler("LinkFacebookProvider", this);
  handler.AddHandler(AuthError::None, [this] { OnLinked(); })
      .AddHandler(AuthError::Failure, [this] { OnLinkFailed(); })
      .AddHandler(AuthError::CredentialAlreadyInUse, [this] { ResolveConflict(); }, true);
  if (mayRelink) handler.AddHandler(AuthError::ProviderAlreadyLinked, [this] { Relink(); }, true);
  Auth().Link(Credential(), handler);
}

void FacebookLink::Relink() {
  Auth().Unlink(FACEBOOK_PROVIDER_ID,
                TaskHandler("RelinkFacebook", this)
                    .AddHandler(AuthError::None, [this] { Link(false); })
                    .AddHandler(AuthError::Failure, [this] { OnLinkFailed(); }));
}

void FacebookLink::OnLinked() {
  ClosePendingPopups();
  PayConnectionReward();
  PlayerRecord().FacebookId = Login().UserId;
  ThePlayer().DataSync();
  _owner.RaiseEvent(FacebookLinkSuccess);
}

void FacebookLink::OnLinkFailed() {
  ClosePendingPopups();
  EndSocialLogin();
  TellOfFailure(FacebookLinkFailed);
}

/// After a restart, `NetworkRequired` would hold the new start.
void FacebookLink::TellOfFailure(AuthEvent::Type failure) {
  if (HasGameStartedOver()) return _owner.RaiseEvent(failure);
  GameManager::Instance()->OpenNetworkErrorPopup();
  _owner.RaiseError(failure);
}

void FacebookLink::PayConnectionReward() {
  const char* bundleId = Constants::IncentivizedFBConnectBundleId;
  EconomyManager& economy = EconomyManager::Instance();
  if (!IsFeatureOn(FeatureGates::FeatureType::INCENTIVIZED_FB_CONNECT) ||
      economy.IsOneTimeBundleOwned(bundleId)) {
    return;
  }
  auto onPaid = [&] {
    _owner.RaiseEvent(FacebookConnectBundleApplied);
    QueueReward(*economy.GetBundleInfo(bundleId));
  };
  economy.PurchaseBundle(bundleId, onPaid, {}, true, false);
}

// Called if the login belongs to another account. If the reply is slow, the player may have entered
// a level, whose win would count nowhere.

void FacebookLink::ResolveConflict() {
  if (HasGameStartedOver()) return OnLinkFailed();
  bool hasNothing = PlayerRecord().maxLevelId < 1 && !MapController::IsPlayerAway();
  if (hasNothing) return SwitchAccounts();
  PlayerTransactionManager::FindPlayerData("FacebookId", Login().UserId,
                                           Then(&FacebookLink::OfferOtherAccount));
}

void FacebookLink::OfferOtherAccount(const TransactionResult& found) {
  if (!found.Success) DebugLog::LogError("[AuthManager] OnFindFacebookId request failed");
  if (!found.Success || HasGameStartedOver()) return OnLinkFailed();
  ClosePendingPopups();
  // A popup that closes without a decision keeps this device's progress.
  Completion<bool> onChosen = Then(&FacebookLink::OnProgressChosen);
  auto ask = [onChosen, record = found.DataObject](Ref<OverwritePlayerProgressController> popup) {
    if (!popup) return;
    popup->Init(PlayerRecord(), DataConverter::ToObject<PlayerCloudData>(record), onChosen);
  };
  CommandQueueHelpers::CallOnMap([ask] {
    // The game may have started over meanwhile, and dropped the login.
    if (Social().IsLoggedIn())
      UIManager::Instance()->OpenPopup<OverwritePlayerProgressController>(ask);
  });
}

void FacebookLink::OnProgressChosen(bool useOtherAccount) {
  if (useOtherAccount) {
    OpenPendingPopup();
    return SwitchAccounts();
  }
  EndSocialLogin();
  _owner.RaiseEvent(FacebookLinkCancelled);
}

void FacebookLink::SwitchAccounts() {
  _owner.ForgetUser();
  auto onSignedIn = [this] {
    if (HasGameStartedOver()) {
      StartWithOtherAccount();
      return;
    }
    ThePlayer().Init(_owner.UserId(), Then(&FacebookLink::OnOtherRecordLoaded));
  };
  auto onCancelled = [this] {
    ClosePendingPopups();
    _owner.RaiseEvent(FacebookLinkCancelled);
  };
  auto onFailed = [this] { OnLinkFailed(); };
  Auth().SignInWithCredential(Credential(), TaskHandler("SignInWithFacebook", this)
                                                .AddHandler(AuthError::None, onSignedIn)
                                                .AddHandler(AuthError::Cancelled, onCancelled)
                                                .AddHandler(AuthError::Failure, onFailed)
                                                .HoweverLate());
}

/// Called if the sign-in service switches accounts after a restart. The new start may already have
/// loaded the old account's record, whose changes would be lost.
Task<> FacebookLink::StartWithOtherAccount() {
  Ref<GameManager> root = GameManager::Instance();
  if (root->LastStartupTime() == _startupTime) co_return;  // the new start is still to come
  co_await Until([root] { return !root->IsRestarting(); });
  root->RestartApplication();
}

/// The game needs a record, so it restarts if that cannot be loaded.
void FacebookLink::OnOtherRecordLoaded(bool isLoaded) {
  ClosePendingPopups();
  if (HasGameStartedOver()) return;  // the new start loads the record
  if (isLoaded) {
    ForgetPlayer();
    _owner.RaiseEvent(BackendIdentityChange);
    return TurboStartData::Refresh();
  }
  DebugLog::LogError("[AuthManager] Error fetching Facebook connected player data");
  GameManager::Instance()->OpenNetworkErrorPopup(
      [](bool) { GameManager::Instance()->RestartApplication(); });
}

// Logging out.

void FacebookLink::LogOut() {
  if (RefuseOffline()) return;
  _startupTime = GameManager::Instance()->LastStartupTime();
  OpenPendingPopup();
  auto onFailed = [this] {
    ClosePendingPopups();
    TellOfFailure(FacebookUnlinkFailed);
  };
  Auth().Unlink(FACEBOOK_PROVIDER_ID,
                TaskHandler("FacebookLogout", this)
                    .AddHandler(AuthError::None, [this] { OnUnlinked(); })
                    .AddHandler(AuthError::Failure, onFailed)
                    .AddHandler(AuthError::NetworkRequestFailed, onFailed, true));
}

void FacebookLink::OnUnlinked() {
  ClosePendingPopups();
  PlayerRecord().FacebookId.reset();
  ThePlayer().DataSync();
  EndSocialLogin();
  _owner.RaiseEvent(FacebookUnlinkSuccess);
  UserPropertiesManager::SetUserProperty("fb_connected", "False");
}

// The linked ids in the player's record.

void FacebookLink::Subscribe() {
  Events::AddListener(this, &FacebookLink::OnSaveDataLoaded);
  Events::AddListener(this, &FacebookLink::OnPlayerDataLoaded);
}

void FacebookLink::Unsubscribe() {
  Events::RemoveListener(this, &FacebookLink::OnSaveDataLoaded);
  Events::RemoveListener(this, &FacebookLink::OnPlayerDataLoaded);
}

/// The game has just looked at the account, whose login may have ended on another device.
void FacebookLink::OnSaveDataLoaded(const LoadPlayerSaveDataEvent&) {
  if (!GameManager::IsGameOffline() && !LinkedId(FACEBOOK_PROVIDER_ID))
    PlayerRecord().FacebookId.reset();
  TrySyncProviderIds();
}

void FacebookLink::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (TrySyncProviderIds()) ThePlayer().DataSync();
}

bool FacebookLink::TrySyncProviderIds() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) {
    DebugLog::LogError("[AuthManager] TrySyncProviderIds before PlayerData init");
    return false;
  }
  auto take = [](const char* providerId, std::optional<std::string>& recorded) {
    std::optional<std::string> linked = LinkedId(providerId);
    return linked && std::exchange(recorded, linked) != linked;
  };
  PlayerData& record = PlayerRecord();
  bool isAppleNew = take(APPLE_PROVIDER_ID, record.AppleId);
  return take(FACEBOOK_PROVIDER_ID, record.FacebookId) || isAppleNew;
}
