#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"

struct SocialAccessToken {
  std::string UserId, Token;
};

struct SocialLoginResult {
  bool Cancelled = true;
  std::string Error;  ///< empty if there was none
};

/// What the network's dialog for requests offers.
struct SocialRequest {
  std::string Message, Title;
  std::vector<std::string> Filters;  ///< "app_non_users": only people who do not play
  std::string Data;                  ///< sent with the request
};
struct SocialRequestResult {
  bool Cancelled = true;
  std::string Error;            ///< empty if there was none
  ValueMap ResultDictionary;    ///< has "request", its id
  std::vector<std::string> To;  ///< the chosen people
};

/// The player's login at the social network.
class SocialKit {
 public:
  virtual ~SocialKit() = default;

  virtual bool IsInitialized() const = 0;
  virtual void Init(Completion<bool> isInitialized) = 0;
  /// Tells the network that the game is being played.
  virtual void ActivateApp() = 0;
  /// Whether advertisers may learn what comes of their advertisements.
  virtual void SetAdvertiserTracking(bool isEnabled) = 0;
  /// Tells advertisers what the player has paid.
  virtual void LogPurchase(double amount, const std::string& currency, ValueMap parameters) = 0;

  virtual void LogIn(const std::vector<std::string>& readPermissions,
                     Completion<SocialLoginResult> done) = 0;
  virtual void LogOut() = 0;
  /// None unless the player is logged in.
  virtual const std::optional<SocialAccessToken>& AccessToken() const = 0;
  bool IsLoggedIn() const { return AccessToken().has_value(); }
  /// Renews the token, which `AccessToken` then returns.
  virtual void RefreshAccessToken(Completion<SocialLoginResult> done) = 0;

  /// Opens the network's own dialog, in which the player chooses people.
  virtual void AppRequest(SocialRequest request, Completion<SocialRequestResult> done) = 0;
};
