#pragma once

#include "Engine/Tasks/Completion.h"

class AnalyticsService;
class AuthService;
class FunctionsService;
class RemoteConfigService;
class SocialKit;

/// All that the game knows of its back end. Ours is `Backend/`; a hosted one takes its place by
/// implementing these interfaces and defining `Instance`. Callbacks run on the main thread.
class HostedServices {
 public:
  static HostedServices& Instance();

  /// Whether the services can work on this device at all; needs no connection.
  virtual void CheckDependencies(Completion<bool> areAvailable) = 0;
  /// As far as it is known without asking.
  virtual bool HasConnection() const = 0;

  virtual AuthService& Auth() = 0;
  virtual FunctionsService& Functions() = 0;
  virtual RemoteConfigService& RemoteConfig() = 0;
  virtual AnalyticsService& Analytics() = 0;
  virtual SocialKit& Social() = 0;

 protected:
  virtual ~HostedServices() = default;
};
