#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

/// What has led to this installation.
struct Attribution {
  std::string network, campaign, adgroup, creative, trackerToken, deviceId;
  std::string clickLabel;  ///< of an invite link: the inviter's id or invite code
};

/// A milestone of the player by which campaigns are measured.
struct AttributionEvent {
  struct Revenue {
    double amount = 0;
    std::string currency;
  };

  std::string token;  ///< of the event in the service's account
  std::map<std::string, std::string> callbackParameters, partnerParameters;
  std::optional<Revenue> revenue;
  std::string transactionId;
};

/// Finds out where players come from. Ours is in `Backend/Phone`; another takes its place by
/// defining `Instance`.
class AttributionKit {
 public:
  struct Config {
    std::string appToken;
    bool isProduction = false, isLogSuppressed = false;
    std::function<void(const Attribution&)> onChanged;
    /// A link that was followed before the game was installed.
    std::function<void(std::string)> onDeferredLink;
  };

  static AttributionKit& Instance();

  virtual void Start(Config config) = 0;
  /// Can be called before the start: events are kept until then.
  virtual void TrackEvent(const AttributionEvent& event) = 0;
  virtual void ReportOpenedLink(const std::string& link) = 0;
  virtual void SetPushToken(const std::string& token) = 0;

 protected:
  virtual ~AttributionKit() = default;
};
