#pragma once

#include <vector>

#include "Scripts/Services/Hosted/AttributionKit.h"

/// Writes attribution events into the log of analytics. An installation counts as organic unless
/// `Attribute` says otherwise.
class LocalAttribution : public AttributionKit {
 public:
  static LocalAttribution& Instance();

  /// Also reports to the game, once per player's folder, what led to the installation.
  void Start(Config config) override;
  void TrackEvent(const AttributionEvent& event) override;
  void ReportOpenedLink(const std::string& link) override;
  void SetPushToken(const std::string&) override;

  /// Sets what led to the installation. After the start, this is reported to the game at once.
  void Attribute(Attribution attribution);
  void DeliverDeferredLink(const std::string& link) const;

 private:
  void Report() const;

  Config _config;
  bool _isStarted = false;
  std::vector<AttributionEvent> _kept;  ///< from before the start
  Attribution _install{.network = "Organic"};
};
