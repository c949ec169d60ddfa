#include "Backend/Phone/LocalAttribution.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"

namespace {

LocalAttribution localAttribution;
const Reset resetLocalAttribution([] { localAttribution = {}; });

}  // namespace

AttributionKit& AttributionKit::Instance() { return localAttribution; }
LocalAttribution& LocalAttribution::Instance() { return localAttribution; }

void LocalAttribution::Start(Config config) {
  _config = std::move(config);
  Log::Message("[Attribution] Started");
}

// An invite code is for its receiver, not for who reads the log.
void LocalAttribution::ReportOpenedLink(const std::string&) {
  Log::Message("[Attribution] A link has opened the game");
}

void LocalAttribution::SetPushToken(const std::string&) {
  Log::Message("[Attribution] The device has a push token");
}

void LocalAttribution::Attribute(const Attribution& attribution) const {
  if (_config.onChanged) _config.onChanged(attribution);
}

void LocalAttribution::DeliverDeferredLink(const std::string& link) const {
  if (_config.onDeferredLink) _config.onDeferredLink(link);
}
