#pragma once

#include <map>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"

struct StartupCompleteEvent;

ENUM(BackendStatus, Initializing, Invalid, Ready)

struct BackendStatusUpdate : GameEvent {
  BackendStatus status = BackendStatus::Initializing;
};

/// Starts the mobile services, and follows links that lead into the game.
class SDKManager : public SceneSingleton<SDKManager> {
  FIELDS(SceneSingleton<SDKManager>)

 public:
  /// Whether the services work on this device; they do so without a connection too.
  ::BackendStatus BackendStatus() const { return _backendStatus; }
  static bool IsBackendReady();

  /// Follows a link such as bwk://inbox.
  void TryParseLink(const std::string& link) {}
  /// Shows how the store lets players rate the game.
  void RateApp() {}
  /// Opens the help centre.
  void ShowFaq() {}
  /// Follows the link of an opened notification.
  void DeepLinkNotification(const std::string& json) {}
  /// The same for a push message.
  void DeepLinkNotification(const std::map<std::string, std::string>& data) {}

  bool IsAttributionEnabled() const { return true; }
  /// Tells the attribution kit where this device is reached.
  void SetAttributionPushToken(const std::string& token) {}

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  void OnDependenciesChecked(bool areAvailable);
  void HandleStartupComplete(const StartupCompleteEvent&);

  ::BackendStatus _backendStatus = ::BackendStatus::Initializing;
};
