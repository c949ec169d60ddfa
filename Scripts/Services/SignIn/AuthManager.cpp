#include "Scripts/Services/SignIn/AuthManager.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Core/StoredTime.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/SignIn/FacebookLink.h"
#include "Scripts/Services/SignIn/TaskHandler.h"

using enum AuthEvent::Type;

AuthManager& AuthManager::Instance() { return GameManager::Instance()->AuthManager(); }

AuthManager::AuthManager() : _facebook(Make<FacebookLink>(*this)) {}
AuthManager::~AuthManager() { Events::RemoveListener(this, &AuthManager::OnRestart); }

bool AuthManager::IsAuthenticated() const { return _auth && _auth->CurrentUser(); }

const std::string& AuthManager::UserId() const {
  static const std::string nobody;
  return IsAuthenticated() ? _auth->CurrentUser()->UserId : nobody;
}

bool AuthManager::IsLoggedInToFacebook() {
  return HostedServices::Instance().Social().IsLoggedIn();
}

void AuthManager::FacebookLogin(std::string context) { _facebook->LogIn(std::move(context)); }

void AuthManager::FacebookLogout() {
  if (IsLoggedInToFacebook())
    _facebook->LogOut();
  else if (_auth)
    ReloadCurrentUser();
}

// Start-up and restart.

void AuthManager::Init() {
  _authContext.clear();
  _isUserVerified = false;  // only now, because replies from before a restart can still arrive
  _auth = &HostedServices::Instance().Auth();
  Unsubscribe();
  Subscribe();
  SocialKit& social = HostedServices::Instance().Social();
  if (social.IsInitialized()) return OnSocialKitInitialized(true);
  social.Init([self = Ref(this)](bool isInitialized) {
    if (self) self->OnSocialKitInitialized(isInitialized);
  });
}

void AuthManager::Subscribe() {
  _stateListener = _auth->StateChanged.Add([self = Ref(this)] {
    if (self) self->OnStateChanged();
  });
  _tokenListener = _auth->IdTokenChanged.Add([self = Ref(this)] {
    if (self) self->OnIdTokenChanged();
  });
  Events::AddListener(this, &AuthManager::OnRestart);
  _facebook->Subscribe();
}

void AuthManager::Unsubscribe() {
  _auth->StateChanged.Remove(_stateListener);
  _auth->IdTokenChanged.Remove(_tokenListener);
  Events::RemoveListener(this, &AuthManager::OnRestart);
  _facebook->Unsubscribe();
}

void AuthManager::OnRestart(const ApplicationRestartEvent&) { Unsubscribe(); }

// Signing in.

/// If the social network fails, the game is played without it.
void AuthManager::OnSocialKitInitialized(bool isInitialized) {
  _isSocialKitSettled = true;
  if (isInitialized)
    HostedServices::Instance().Social().ActivateApp();
  else
    DebugLog::LogError("[AuthManager] Failed to initialize Facebook");
  if (IsAuthenticated())
    ReloadCurrentUser();
  else if (!GameManager::IsGameOffline())
    SignInAnonymously();
  else  // looks first, because on a dead line, signing in fails only after a minute
    GameManager::Instance()->AssertInternetReachability([self = Ref(this)](bool isReachable) {
      if (self) isReachable ? self->SignInAnonymously() : self->RaiseError(BackendAuthError);
    });
  OnStateChanged();
}

/// Success is reported when the service tells of its new user.
void AuthManager::SignInAnonymously() {
  auto onSignedIn = [this] {
    if (!UserId().empty()) return RecordInstallTime();
    DebugLog::LogError("[AuthManager] OnAnonymousAuthComplete Invalid UserId: " + UserId());
    RaiseError(BackendAuthError);
  };
  _auth->SignInAnonymously(
      TaskHandler("AnonymousAuth", this)
          .AddHandler(AuthError::None, onSignedIn)
          .AddHandler(AuthError::Failure, [this] { RaiseError(BackendAuthError); })
          .HoweverLate());
}

void AuthManager::ReloadCurrentUser() {
  if (GameManager::IsGameOffline()) return VerifyCurrentUser();
  auto goOn = [this] {
    VerifyCurrentUser();
    _facebook->DropForeignLogin();
  };
  _auth->Reload(TaskHandler("ReloadCurrentUser", this)
                    .AddHandler(AuthError::None, goOn)
                    .AddHandler(AuthError::Failure, goOn));
}

void AuthManager::OnStateChanged() {
  if (!_isSocialKitSettled || UserId() == _seenUserId) return;
  _seenUserId = UserId();
  if (IsAuthenticated()) {
    RecordInstallTime();
    VerifyCurrentUser();
  } else {
    _isUserVerified = false;
  }
}

void AuthManager::VerifyCurrentUser() {
  if (_isUserVerified) return;
  if (!UserId().empty()) {
    _isUserVerified = true;
    return RaiseEvent(BackendAuthComplete);
  }
  DebugLog::LogError(Format("[AuthManager] VerifyCurrentUser Invalid {0}: ",
                            IsAuthenticated() ? "UserId" : "CurrentUser"));
  RaiseError(BackendAuthError);
}

void AuthManager::ForgetUser() {
  _seenUserId.clear();
  _isUserVerified = false;
}

void AuthManager::RecordInstallTime() {
  using PlayerKeyValue::Key;
  if (PlayerKeyValue::HasDataForKey(Key::InstallTime)) return;
  _isNewPlayer = true;
  PlayerKeyValue::SetStringValue(Key::InstallTime, StoredTime::Write(Clock::Utc()));
  PlayerKeyValue::Save();
  UserPropertiesManager::SetNewInstallUserProperties(PlayerClockManager::CurrentEpoch() / 1000);
}

// Tokens.

void AuthManager::OnIdTokenChanged() {
  if (IsAuthenticated()) FetchToken("AuthIdTokenChanged", false, {});
}

void AuthManager::ForceTokenRefresh(Completion<bool> onComplete) {
  if (IsAuthenticated()) return FetchToken("ForceTokenRefresh", true, std::move(onComplete));
  DebugLog::LogError("[AuthManager] CurrentUser is null");
  onComplete(false);
}

void AuthManager::FetchToken(const char* taskName, bool forceRefresh, Completion<bool> onComplete) {
  _authToken.clear();
  auto keep = [this, onComplete](const AuthOutcome& outcome) {
    _authToken = outcome.Token;
    onComplete(true);
  };
  auto fail = [onComplete] { onComplete(false); };
  _auth->GetToken(forceRefresh, TaskHandler(taskName, this)
                                    .AddHandler(AuthError::None, keep)
                                    .AddHandler(AuthError::Failure, fail)
                                    .AddHandler(AuthError::NetworkRequestFailed, fail, true));
}

// Telling the game.

void AuthManager::RaiseEvent(AuthEvent::Type type) {
  AuthEvent event{.EventType = type, .AuthContext = std::exchange(_authContext, {})};
  if (type == BackendAuthComplete) event.NewPlayer = _isNewPlayer;
  Events::Raise(event);
}

void AuthManager::RaiseError(AuthEvent::Type type) {
  RaiseEvent(GameManager::IsGameOffline() ? NetworkRequired : type);
}
