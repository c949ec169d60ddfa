#pragma once

#include <functional>
#include <map>

#include "Backend/SignIn/RememberedUser.h"
#include "Scripts/Services/Hosted/AuthService.h"

class Accounts;
class LocalSocialKit;
struct Connection;

/// Signs the player in at our back end, and remembers on the device who that is.
class LocalAuth : public AuthService {
 public:
  enum class Operation { SignIn, Reload, GetToken, Link, Unlink };

  LocalAuth(const Connection& connection, Accounts& accounts, const LocalSocialKit& social);

  const std::optional<AuthUser>& CurrentUser() const override { return _user.Get(); }
  void SignInAnonymously(Done done) override;
  void SignInWithCredential(const AuthCredential& credential, Done done) override;
  void Reload(Done done) override;
  void GetToken(bool forceRefresh, Done done) override;
  void Link(const AuthCredential& credential, Done done) override;
  void Unlink(const std::string& providerId, Done done) override;

  /// At once, for a player whom the back end has made up.
  void SignInAs(const std::string& userId) { TakeOver(Operation::SignIn, Admit(userId)); }
  /// The token for function calls. Renews it if it has expired, because a closing game could not
  /// repeat a refused call.
  const std::string& Token();
  /// Makes each such operation fail with this error from now on. `None` lets them work again.
  void Refuse(Operation operation, AuthError error) { _refusals[operation] = error; }

 private:
  /// The back end's reply. The device takes it over when it arrives.
  struct Reply {
    AuthError error = AuthError::None;
    std::string message;
    AuthUser user;
    std::string token, secret;  // empty if the old one stays
  };
  /// `serve` is given the signed-in user's id.
  using Serve = std::function<Reply(const std::string& userId)>;

  void Ask(Operation operation, const Serve& serve, Done done);
  Reply Answer(Operation operation, const Serve& serve);
  void TakeOver(Operation operation, const Reply& reply);
  Reply LogIn(const std::string& userId);
  /// Logs in a user who is new on this device, and gives it a secret unless it has one.
  Reply Admit(const std::string& userId);
  /// Throws if the device cannot prove that it is the user's, because ids are public.
  void CheckSecret();
  /// For tables that have no secret of this device.
  void AgreeOnSecret();
  /// The id of the credential's holder at the provider. Throws if it does not know the credential.
  std::string IdAtProvider(const AuthCredential& credential) const;

  const Connection& _connection;
  Accounts& _accounts;
  const LocalSocialKit& _social;
  RememberedUser _user;
  std::string _token;
  std::map<Operation, AuthError> _refusals;
};
