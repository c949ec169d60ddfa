#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Singletons.h"

ENUM(BackendStatus, Initializing, Invalid, Ready)

/// Starts the mobile services, and follows links that lead into the game.
class SDKManager : public SceneSingleton<SDKManager> {
  FIELDS(SceneSingleton<SDKManager>)

 public:
  ::BackendStatus BackendStatus() const { return ::BackendStatus::Ready; }
  /// Follows a link such as bwk://inbox.
  void TryParseLink(const std::string& link) {}
  /// Shows how the store lets players rate the game.
  void RateApp() {}
  /// Follows the link of an opened notification.
  void DeepLinkNotification(const std::string& json) {}
};
