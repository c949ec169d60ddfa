#pragma once

#include "Scripts/Services/Hosted/SocialKit.h"

class LocalAnalytics;
class SocialNetwork;
struct Connection;

/// The social network's kit on this device, which is a member of its own and remembers the login.
/// Tests choose how a login ends.
class LocalSocialKit : public SocialKit {
 public:
  enum class LoginOutcome { Succeeds, IsCancelled, Fails };

  LocalSocialKit(const Connection& connection, SocialNetwork& network, LocalAnalytics& analytics)
      : _connection(connection), _network(network), _analytics(analytics) {}

  bool IsInitialized() const override { return _isInitialized; }
  void Init(Completion<bool> isInitialized) override;
  void ActivateApp() override {}
  void SetAdvertiserTracking(bool) override {}
  void LogPurchase(double amount, const std::string& currency, ValueMap parameters) override;
  void LogIn(const std::vector<std::string>& readPermissions,
             Completion<SocialLoginResult> done) override;
  void LogOut() override;
  const std::optional<SocialAccessToken>& AccessToken() const override { return _accessToken; }
  void RefreshAccessToken(Completion<SocialLoginResult> done) override;
  /// Opens a sheet of the phone with people who do not play yet.
  void AppRequest(SocialRequest request, Completion<SocialRequestResult> done) override;

  void SetLoginOutcome(LoginOutcome outcome) { _loginOutcome = outcome; }
  /// Sets as whom this device logs in from now on.
  void SetMember(std::string memberId) { _member = std::move(memberId); }
  /// A broken kit cannot be initialised.
  void SetBroken(bool isBroken) { _isBroken = isBroken; }

 private:
  std::string OwnMember();
  void StartSession(const std::string& memberId);
  std::optional<SocialLoginResult> Problem() const;

  const Connection& _connection;
  SocialNetwork& _network;
  LocalAnalytics& _analytics;
  bool _isInitialized = false, _isBroken = false;
  LoginOutcome _loginOutcome = LoginOutcome::Succeeds;
  std::string _member;
  std::optional<SocialAccessToken> _accessToken;
};
