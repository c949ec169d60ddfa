#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Tasks/Completion.h"

struct SocialAccessToken {
  std::string UserId, Token;
};

struct SocialLoginResult {
  bool Cancelled = true;
  std::string Error;  ///< empty when there was none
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

  virtual void LogIn(const std::vector<std::string>& readPermissions,
                     Completion<SocialLoginResult> done) = 0;
  virtual void LogOut() = 0;
  /// None unless the player is logged in.
  virtual const std::optional<SocialAccessToken>& AccessToken() const = 0;
  bool IsLoggedIn() const { return AccessToken().has_value(); }
};
