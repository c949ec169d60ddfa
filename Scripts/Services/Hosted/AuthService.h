#pragma once

#include <map>
#include <optional>
#include <string>

#include "Engine/Core/Signal.h"
#include "Engine/Data/Enum.h"
#include "Engine/Tasks/Completion.h"

constexpr const char* APPLE_PROVIDER_ID = "apple.com";
constexpr const char* FACEBOOK_PROVIDER_ID = "facebook.com";

ENUM(AuthError, None, Failure, Cancelled, NetworkRequestFailed, CredentialAlreadyInUse,
     ProviderAlreadyLinked)

/// How an operation of the sign-in service ended.
struct AuthOutcome {
  AuthError Error = AuthError::Cancelled;
  std::string Message;  ///< more about an error
  std::string Token;    ///< if one was requested
};

struct AuthUser {
  std::string UserId;
  std::map<std::string, std::string> Providers;  ///< the user's id at each linked provider

  bool operator==(const AuthUser&) const = default;
};

/// Proof of a login at a provider.
struct AuthCredential {
  std::string ProviderId, AccessToken;
};

/// The back end's accounts. The signed-in user is remembered on the device.
class AuthService {
 public:
  using Done = Completion<AuthOutcome>;

  virtual ~AuthService() = default;

  virtual const std::optional<AuthUser>& CurrentUser() const = 0;
  virtual void SignInAnonymously(Done done) = 0;
  virtual void SignInWithCredential(const AuthCredential& credential, Done done) = 0;

  // For the current user.
  virtual void Reload(Done done) = 0;
  virtual void GetToken(bool forceRefresh, Done done) = 0;
  virtual void Link(const AuthCredential& credential, Done done) = 0;
  virtual void Unlink(const std::string& providerId, Done done) = 0;

  /// Raised when another user has signed in, before that operation ends.
  Signal<> StateChanged;
  Signal<> IdTokenChanged;
};
