#pragma once

#include "Scripts/Services/Hosted/SocialKit.h"

struct Connection;

/// A social network with one member, the device's owner, whose login ends as it is told to. The
/// login is remembered on the device.
class LocalSocialKit : public SocialKit {
 public:
  enum class LoginOutcome { Succeeds, IsCancelled, Fails };

  explicit LocalSocialKit(const Connection& connection) : _connection(connection) {}

  bool IsInitialized() const override { return _isInitialized; }
  void Init(Completion<bool> isInitialized) override;
  void ActivateApp() override {}
  void SetAdvertiserTracking(bool) override {}
  void LogIn(const std::vector<std::string>& readPermissions,
             Completion<SocialLoginResult> done) override;
  void LogOut() override;
  const std::optional<SocialAccessToken>& AccessToken() const override { return _accessToken; }
  void RefreshAccessToken(Completion<SocialLoginResult> done) override;
  void AppRequest(SocialRequest request, Completion<SocialRequestResult> done) override;

  void SetLoginOutcome(LoginOutcome outcome) { _loginOutcome = outcome; }
  /// Who logs in from now on.
  void SetMember(std::string userId) { _member = std::move(userId); }
  /// A broken kit cannot be initialised.
  void SetBroken(bool isBroken) { _isBroken = isBroken; }

 private:
  void StartSession(const std::string& userId);

  const Connection& _connection;
  bool _isInitialized = false, _isBroken = false;
  LoginOutcome _loginOutcome = LoginOutcome::Succeeds;
  std::string _member = "100000000000001";
  std::optional<SocialAccessToken> _accessToken;
};
