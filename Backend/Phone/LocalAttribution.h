#pragma once

#include "Scripts/Services/Hosted/AttributionKit.h"

/// Attribution that only writes to the log, and tells the game what it is told to.
class LocalAttribution : public AttributionKit {
 public:
  static LocalAttribution& Instance();

  void Start(Config config) override;
  void ReportOpenedLink(const std::string& link) override;
  void SetPushToken(const std::string&) override;

  // Nobody hears of these before the start.
  void Attribute(const Attribution& attribution) const;
  void DeliverDeferredLink(const std::string& link) const;

 private:
  Config _config;
};
