#include "Backend/SocialNetwork/LocalSocialKit.h"

#include <memory>

#include "Backend/Analytics/LocalAnalytics.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Backend/Server/Connection.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/SocialNetwork/SocialNetwork.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr const char *LoginKey = "SocialNetworkLogin", *MemberKey = "SocialNetworkMember";

}  // namespace

void LocalSocialKit::Init(Completion<bool> isInitialized) {
  _isInitialized = !_isBroken;
  if (_isInitialized && Settings::Has(LoginKey)) StartSession(Settings::GetText(LoginKey));
  isInitialized(_isInitialized);
}

// The login.

void LocalSocialKit::LogIn(const std::vector<std::string>&, Completion<SocialLoginResult> done) {
  _connection.Deliver([this, done] {
    if (auto problem = Problem()) return done(*problem);
    std::string member = OwnMember();
    Settings::Set(LoginKey, member);
    StartSession(member);
    done({.Cancelled = false});
  });
}

std::optional<SocialLoginResult> LocalSocialKit::Problem() const {
  if (_loginOutcome == LoginOutcome::IsCancelled) return SocialLoginResult{.Cancelled = true};
  if (_loginOutcome == LoginOutcome::Fails || !_isInitialized || _connection.IsOffline)
    return SocialLoginResult{.Cancelled = false, .Error = "The social network does not answer"};
  return std::nullopt;
}

std::string LocalSocialKit::OwnMember() {
  if (!_member.empty()) return _member;
  if (!Settings::Has(MemberKey)) Settings::Set(MemberKey, _network.Enrol());
  return Settings::GetText(MemberKey);
}

void LocalSocialKit::LogOut() {
  Settings::Remove(LoginKey);
  _accessToken.reset();
}

void LocalSocialKit::StartSession(const std::string& memberId) {
  _accessToken = {.UserId = memberId, .Token = _network.IssueToken(memberId)};
}

void LocalSocialKit::RefreshAccessToken(Completion<SocialLoginResult> done) {
  _connection.Deliver([this, done] {
    if (!IsLoggedIn()) return done({.Cancelled = true});
    if (auto problem = Problem()) return done(*problem);
    StartSession(_accessToken->UserId);
    done({.Cancelled = false});
  });
}

void LocalSocialKit::LogPurchase(double amount, const std::string& currency, ValueMap parameters) {
  parameters["amount"] = amount;
  parameters["currency"] = currency;
  _analytics.Note("social_network_purchase", parameters);
}

// The dialog for invitations.

void LocalSocialKit::AppRequest(SocialRequest request, Completion<SocialRequestResult> done) {
  if (!IsLoggedIn() || _connection.IsOffline)
    return done({.Cancelled = false, .Error = "The social network does not answer"});
  const std::string member = _accessToken->UserId;
  auto chosen = std::make_shared<std::vector<std::string>>();
  PhoneSheet::Content sheet{
      .title = Localize("Phone_Network"),
      .text =
          Localize("Phone_Network_Request", Literally(request.Title), Literally(request.Message)),
      .dismissed = [done] { done({}); },
  };
  for (const SocialNetwork::Member& stranger : _network.Strangers(member)) {
    sheet.switches.push_back({.name = stranger.firstName,
                              .changed =
                                  [chosen, id = stranger.id](bool isOn) {
                                    std::erase(*chosen, id);
                                    if (isOn) chosen->push_back(id);
                                  },
                              .label = stranger.Name()});
  }
  auto send = [this, member, chosen, done] {
    if (chosen->empty()) return done({});
    _network.Invite(member, *chosen, Clock::Utc());
    done({.Cancelled = false, .ResultDictionary = {{"request", RandomId(16)}}, .To = *chosen});
  };
  sheet.choices = {{"Cancel", [done] { done({}); }}, {"Send", send}};
  PhoneSheet::Open(std::move(sheet));
}
