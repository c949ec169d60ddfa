#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>

#include "Scripts/Services/Android/AndroidIntent.h"

/// Starts what is outside the game: the system's sheets and other apps.
class ActivityService {
 public:
  virtual ~ActivityService() = default;

  virtual bool Resolves(const AndroidIntent& intent) const = 0;
  /// Throws if nothing takes the intent.
  virtual void Start(const AndroidIntent& intent) = 0;
  /// Whether something covers the game, and the back key is meant for that.
  virtual bool IsGameCovered() const = 0;
};

/// A notification that the phone shows later.
struct LocalNotification {
  int id = 0;      ///< replaces a pending notification with the same id
  int action = 0;  ///< comes back with the id if the player opens it
  std::int64_t delayMs = 0;
  std::int64_t intervalMs = 0;  ///< 0: only once
  std::string title, message, ticker;
  bool sound = false, vibrate = false, lights = false;
  std::string bigIcon, smallIcon;
  int color = 0;
  std::string package;
};

class NotificationService {
 public:
  virtual ~NotificationService() = default;

  virtual bool AreEnabled() const = 0;
  virtual void Set(const LocalNotification& notification) = 0;
  virtual void Cancel(int id) = 0;
};

/// Messages that the back end sends to this device.
class PushService {
 public:
  using Data = std::map<std::string, std::string>;
  /// Called on any thread.
  struct Handlers {
    std::function<void(const std::string& token)> onToken;
    std::function<void(const Data&)> onMessage;
  };

  virtual ~PushService() = default;

  /// Replaces earlier handlers. `onToken` follows with the device's token.
  virtual void Subscribe(Handlers handlers) = 0;
  virtual void Unsubscribe() = 0;
};

/// All that the game knows of the phone on which it runs. Ours is `Backend/Phone`; a real one takes
/// its place by implementing these interfaces and defining `Instance`. Every call may throw.
class PhoneServices {
 public:
  /// What the phone tells the game, on the main thread.
  struct Listener {
    using Message = std::function<void(std::string)>;
    Message onPermissionsResult;  ///< JSON: "result", with an entry for each permission
    Message onLocalNotification;  ///< JSON: "Id" and "Action" of the one that was opened
    Message onDeepLink;
    std::function<void()> onNewIntent;
  };

  static PhoneServices& Instance();

  /// Called once, when the game can listen.
  virtual void Initialize(Listener listener) = 0;

  virtual int ApiLevel() const = 0;
  virtual std::string Package() const = 0;
  virtual bool CanAutoRotate() const = 0;
  /// The id by which advertisers know the phone; empty until it is known.
  virtual std::string AdvertisingId() const = 0;
  virtual bool IsGranted(const std::string& permission) const = 0;

  virtual ActivityService& Activities() = 0;
  virtual NotificationService& Notifications() = 0;
  virtual PushService& Push() = 0;

 protected:
  virtual ~PhoneServices() = default;
};
