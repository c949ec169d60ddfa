#pragma once

#include <optional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Events.h"

class AuthService;
class FacebookLink;
struct ApplicationRestartEvent;

/// Every outcome of signing in and of linking accounts.
struct AuthEvent : GameEvent {
  INNER_ENUM(Type, NetworkRequired, BackendAuthComplete, BackendAuthError, BackendIdentityChange,
             AppleLinkSuccess, AppleLinkCancelled, AppleLinkFailed, AppleUnlinkSuccess,
             AppleUnlinkFailed, FacebookLinkSuccess, FacebookLinkCancelled, FacebookLinkFailed,
             FacebookUnlinkSuccess, FacebookUnlinkFailed, FacebookConnectBundleApplied)
  Type EventType = Type::NetworkRequired;
  std::optional<bool> NewPlayer;  ///< only with `BackendAuthComplete`
  std::string AuthContext;        ///< of the login, in the first event after it
};

/// Signs the player in, without an account of another service at first, and keeps the token for the
/// back end. `GameManager` owns it.
class AuthManager : public Counted {
 public:
  static AuthManager& Instance();

  AuthManager();
  ~AuthManager() override;

  /// Signs in, at every start-up; the outcome comes as an `AuthEvent`.
  void Init();
  /// The callback gets whether there is a fresh `AuthToken` now.
  void ForceTokenRefresh(Completion<bool> onComplete);

  /// Links the player's account at the social network; `context` says from which screen.
  void FacebookLogin(std::string context);
  void FacebookLogout();

  bool IsAuthenticated() const;
  /// Empty if nobody is signed in.
  const std::string& UserId() const;
  /// Empty while it is requested, and if that has failed.
  const std::string& AuthToken() const { return _authToken; }
  /// Whether this is the game's first run on the device.
  bool IsNewPlayer() const { return _isNewPlayer; }
  bool IsAnonymous() const { return !IsLoggedInToFacebook(); }
  static bool IsLoggedInToFacebook();

  // Apple's sign-in is not offered on this platform, nor the popup that lets players choose it.
  static bool IsAppleLoginSupported() { return false; }
  bool IsSignedInWithApple() const { return false; }
  bool IsSocialHubEnabled() const { return false; }

 private:
  friend class FacebookLink;

  void Subscribe();
  void Unsubscribe();
  void OnRestart(const ApplicationRestartEvent& event);

  void OnSocialKitInitialized(bool isInitialized);
  void SignInAnonymously();
  void ReloadCurrentUser();
  void OnStateChanged();
  void VerifyCurrentUser();
  /// The service's next user is then verified and reported, even if it is the same one.
  void ForgetUser();
  void RecordInstallTime();

  void OnIdTokenChanged();
  void FetchToken(const char* taskName, bool forceRefresh, Completion<bool> onComplete);

  void RaiseEvent(AuthEvent::Type type);
  /// Raises `NetworkRequired` instead if the game is offline.
  void RaiseError(AuthEvent::Type type);

  AuthService* _auth = nullptr;  // from the first `Init` on
  Owner<FacebookLink> _facebook;
  int _stateListener = 0, _tokenListener = 0;
  std::string _seenUserId;  // by the last change of state
  std::string _authToken, _authContext;
  bool _isSocialKitSettled = false;  // it works, or it is known that it will not
  bool _isUserVerified = false, _isNewPlayer = false;
};
