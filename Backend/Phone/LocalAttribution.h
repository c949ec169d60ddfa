#pragma once

#include <vector>

#include "Scripts/Services/Hosted/AttributionKit.h"

/// Attribution that writes lines into the log of analytics, and takes an installation for an
/// organic one unless it is told otherwise.
class LocalAttribution : public AttributionKit {
 public:
  static LocalAttribution& Instance();

  /// The game hears then, once in a player's folder, what has led to the installation.
  void Start(Config config) override;
  void TrackEvent(const AttributionEvent& event) override;
  void ReportOpenedLink(const std::string& link) override;
  void SetPushToken(const std::string&) override;

  /// What has led to the installation; said after the start, the game hears it at once.
  void Attribute(Attribution attribution);
  void DeliverDeferredLink(const std::string& link) const;

 private:
  void Report() const;

  Config _config;
  bool _isStarted = false;
  std::vector<AttributionEvent> _kept;  ///< from before the start
  Attribution _install{.network = "Organic"};
};
