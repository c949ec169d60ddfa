#include "Backend/SignIn/LocalAuth.h"

#include "Backend/Server/Connection.h"
#include "Backend/Server/Database.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/SocialNetwork/LocalSocialKit.h"

namespace {

/// Empty if the device is not logged in to the social network.
std::string MemberOn(const LocalSocialKit& social) {
  return social.AccessToken() ? social.AccessToken()->UserId : "";
}

/// Restores the link that the device remembers, if it is logged in as that member and the tables
/// have no link of user or member.
void RestoreLink(Accounts& accounts, const AuthUser& user, const std::string& member) {
  auto linked = user.Providers.find(FACEBOOK_PROVIDER_ID);
  bool isProven = linked != user.Providers.end() && linked->second == member;
  if (isProven && accounts.Describe(user.UserId).Providers.empty() &&
      accounts.OwnerOf(FACEBOOK_PROVIDER_ID, member).empty())
    accounts.Link(user.UserId, FACEBOOK_PROVIDER_ID, member);
}

}  // namespace

LocalAuth::LocalAuth(const Connection& connection, Accounts& accounts, const LocalSocialKit& social)
    : _connection(connection), _accounts(accounts), _social(social) {}

void LocalAuth::SignInAnonymously(Done done) {
  Ask(Operation::SignIn, [&](const std::string&) { return Admit(_accounts.Create()); }, done);
}

void LocalAuth::SignInWithCredential(const AuthCredential& credential, Done done) {
  auto signIn = [&](const std::string&) {
    std::string id = IdAtProvider(credential);
    std::string owner = _accounts.OwnerOf(credential.ProviderId, id);
    if (owner.empty()) {
      owner = _accounts.Create();
      _accounts.Link(owner, credential.ProviderId, id);
    }
    return Admit(owner);
  };
  Ask(Operation::SignIn, signIn, done);
}

void LocalAuth::Reload(Done done) {
  Ask(Operation::Reload, [&](const std::string& userId) { return LogIn(userId); }, done);
}

void LocalAuth::GetToken(bool forceRefresh, Done done) {
  if (!forceRefresh && !_accounts.UserOfToken(_token).empty())
    return done({.Error = AuthError::None, .Token = _token});
  Ask(Operation::GetToken, [&](const std::string& userId) { return LogIn(userId); }, done);
}

void LocalAuth::Link(const AuthCredential& credential, Done done) {
  auto link = [&](const std::string& userId) -> Reply {
    std::string id = IdAtProvider(credential);
    std::string owner = _accounts.OwnerOf(credential.ProviderId, id);
    if (!owner.empty() && owner != userId) return {AuthError::CredentialAlreadyInUse};
    if (_accounts.Describe(userId).Providers.contains(credential.ProviderId))
      return {AuthError::ProviderAlreadyLinked};
    _accounts.Link(userId, credential.ProviderId, id);
    return {.user = _accounts.Describe(userId)};
  };
  Ask(Operation::Link, link, done);
}

void LocalAuth::Unlink(const std::string& providerId, Done done) {
  auto unlink = [&](const std::string& userId) {
    _accounts.Unlink(userId, providerId);
    return Reply{.user = _accounts.Describe(userId)};
  };
  Ask(Operation::Unlink, unlink, done);
}

const std::string& LocalAuth::Token() {
  if (_token.empty() || !_accounts.UserOfToken(_token).empty()) return _token;
  const Reply reply =
      Answer(Operation::GetToken, [&](const std::string& userId) { return LogIn(userId); });
  if (reply.error == AuthError::None) TakeOver(Operation::GetToken, reply);
  return _token;
}

LocalAuth::Reply LocalAuth::LogIn(const std::string& userId) {
  return {.user = _accounts.LogIn(userId), .token = _accounts.IssueToken(userId)};
}

LocalAuth::Reply LocalAuth::Admit(const std::string& userId) {
  Reply reply = LogIn(userId);
  reply.secret = _user.SecretOf(userId);
  if (reply.secret.empty())
    reply.secret = _accounts.IssueSecret(userId);
  else if (!_accounts.IsSecretOf(userId, reply.secret))
    _accounts.TakeSecret(userId, reply.secret);
  return reply;
}

// Other tables than last time may know another of the player's devices, but not this one. The login
// to the social network then proves that it is the player's, as for a new device.
void LocalAuth::CheckSecret() {
  const AuthUser& user = *CurrentUser();
  const std::string member = MemberOn(_social);
  if (_accounts.IsSecretOf(user.UserId, _user.Secret())) return;
  if (!_accounts.HasSecret(user.UserId))
    RestoreLink(_accounts, user, member);
  else if (_accounts.OwnerOf(FACEBOOK_PROVIDER_ID, member) != user.UserId)
    throw std::runtime_error("This device cannot prove that it is the user's");
  AgreeOnSecret();
}

// A device keeps its secret: with the tables of an earlier start, it is the only way to the
// player's record. A new secret counts only once the device has stored it, or a lost one would lock
// the player out.
void LocalAuth::AgreeOnSecret() {
  const AuthUser user = *CurrentUser();
  if (!_user.Secret().empty()) return _accounts.TakeSecret(user.UserId, _user.Secret());
  Database::Transaction transaction(_accounts.Tables());
  _user.Set(user, _accounts.IssueSecret(user.UserId));
  if (_user.IsWritten()) transaction.Commit();
}

std::string LocalAuth::IdAtProvider(const AuthCredential& credential) const {
  const auto& login = _social.AccessToken();
  if (credential.ProviderId != FACEBOOK_PROVIDER_ID || !login ||
      login->Token != credential.AccessToken) {
    throw std::runtime_error("The provider does not know this login");
  }
  return login->UserId;
}

// Requests and replies.

void LocalAuth::Ask(Operation operation, const Serve& serve, Done done) {
  _connection.Deliver([this, operation, done, reply = Answer(operation, serve)] {
    if (reply.error != AuthError::None) return done({reply.error, reply.message});
    if (operation != Operation::SignIn && reply.user.UserId != CurrentUser()->UserId)
      return done({AuthError::Failure, "Another user has signed in meanwhile"});
    TakeOver(operation, reply);
    done({.Error = AuthError::None, .Token = _token});
  });
}

LocalAuth::Reply LocalAuth::Answer(Operation operation, const Serve& serve) {
  if (_connection.IsOffline) return {AuthError::NetworkRequestFailed, "There is no connection"};
  if (_refusals[operation] != AuthError::None) return {_refusals[operation], "Refused"};
  if (operation != Operation::SignIn && !CurrentUser())
    return {AuthError::Failure, "Nobody is signed in"};
  try {
    Database::Transaction transaction(_accounts.Tables());
    if (operation != Operation::SignIn) CheckSecret();
    Reply reply = serve(CurrentUser() ? CurrentUser()->UserId : "");
    transaction.Commit();
    return reply;
  } catch (const std::exception& error) {
    return {AuthError::Failure, error.what()};
  }
}

void LocalAuth::TakeOver(Operation operation, const Reply& reply) {
  _user.Set(reply.user, reply.secret);
  if (!reply.token.empty()) _token = reply.token;
  if (operation == Operation::SignIn) StateChanged();
  if (!reply.token.empty()) IdTokenChanged();
}
