#include "Backend/SocialNetwork/LocalSocialKit.h"

#include "Backend/Server/Connection.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Storage/Settings.h"

namespace {

constexpr const char* LoginKey = "SocialNetworkLogin";

}  // namespace

void LocalSocialKit::Init(Completion<bool> isInitialized) {
  _isInitialized = !_isBroken;
  if (_isInitialized && Settings::Has(LoginKey)) StartSession(Settings::GetText(LoginKey));
  isInitialized(_isInitialized);
}

void LocalSocialKit::LogIn(const std::vector<std::string>&, Completion<SocialLoginResult> done) {
  _connection.Deliver([this, done] {
    if (_loginOutcome == LoginOutcome::IsCancelled) return done({.Cancelled = true});
    if (_loginOutcome == LoginOutcome::Fails || !_isInitialized || _connection.IsOffline)
      return done({.Cancelled = false, .Error = "The social network does not answer"});
    Settings::Set(LoginKey, _member);
    StartSession(_member);
    done({.Cancelled = false});
  });
}

void LocalSocialKit::LogOut() {
  Settings::Remove(LoginKey);
  _accessToken.reset();
}

void LocalSocialKit::StartSession(const std::string& userId) {
  _accessToken = {.UserId = userId, .Token = RandomId(32)};
}

void LocalSocialKit::RefreshAccessToken(Completion<SocialLoginResult> done) {
  done({.Cancelled = !IsLoggedIn()});
}

void LocalSocialKit::AppRequest(SocialRequest, Completion<SocialRequestResult> done) { done({}); }
