#pragma once

#include <optional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Events.h"

struct AuthEvent : GameEvent {
  INNER_ENUM(Type, NetworkRequired, BackendAuthComplete, BackendAuthError, BackendIdentityChange,
             AppleLinkSuccess, AppleLinkCancelled, AppleLinkFailed, AppleUnlinkSuccess,
             AppleUnlinkFailed, FacebookLinkSuccess, FacebookLinkCancelled, FacebookLinkFailed,
             FacebookUnlinkSuccess, FacebookUnlinkFailed, FacebookConnectBundleApplied)
  Type EventType = Type::NetworkRequired;
  std::optional<bool> NewPlayer;
  std::string AuthContext;
};

/// Signs the player in. The application root owns it.
class AuthManager : public Counted {
 public:
  /// That of the application root.
  static AuthManager& Instance();

  /// Signs in without an account of another service; the outcome comes as an `AuthEvent`.
  void SignIn();
  void FacebookLogin(std::string context);

  bool IsAuthenticated() const { return !_userId.empty(); }
  const std::string& UserId() const { return _userId; }
  bool IsNewPlayer() const { return _isNewPlayer; }
  bool IsAnonymous() const { return true; }
  static bool IsAppleLoginSupported() { return false; }
  static bool IsLoggedInToFacebook() { return false; }
  bool IsSocialHubEnabled() const { return false; }

 private:
  std::string _userId;
  bool _isNewPlayer = false;
};
