#include "Backend/Phone/LocalAttribution.h"

#include "Backend/LocalBackend.h"
#include "Engine/App/Device.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Tasks/MainThread.h"

namespace {

LocalAttribution localAttribution;
const Reset resetLocalAttribution([] { localAttribution = {}; });

constexpr const char* ReportedKey = "Attribution.IsReported";

/// "ANNA7" of "https://go.example/invite/ANNA7?tracker=friend1"; empty for other kinds of links.
std::string ClickLabelOf(const std::string& link) {
  for (std::string_view path : {"/invite/", "/tinvite/"}) {
    std::size_t start = link.find(path);
    if (start == link.npos) continue;
    start += path.size();
    return link.substr(start, link.find_first_of("?/&", start) - start);
  }
  return "";
}

}  // namespace

AttributionKit& AttributionKit::Instance() { return localAttribution; }
LocalAttribution& LocalAttribution::Instance() { return localAttribution; }

void LocalAttribution::Start(Config config) {
  _config = std::move(config);
  Log::Message("[Attribution] Started");
  _isStarted = true;
  for (const AttributionEvent& event : std::exchange(_kept, {})) TrackEvent(event);
  if (!Settings::GetBool(ReportedKey)) Report();
}

void LocalAttribution::TrackEvent(const AttributionEvent& event) {
  if (!_isStarted) return _kept.push_back(event);
  ValueMap line{{"event", event.token}};
  for (const auto& [name, value] : event.callbackParameters) line[name] = value;
  if (event.revenue) {
    line["revenue"] = event.revenue->amount;
    line["currency"] = event.revenue->currency;
    line["transaction_id"] = event.transactionId;
  }
  LocalBackend::Instance().Analytics().Note("attribution", line);
}

// Does not log the link, because its invite code is only for the receiver.
void LocalAttribution::ReportOpenedLink(const std::string& link) {
  Log::Message("[Attribution] A link has opened the game");
  if (std::string label = ClickLabelOf(link); !label.empty()) _install.clickLabel = label;
}

void LocalAttribution::SetPushToken(const std::string&) {
  Log::Message("[Attribution] The device has a push token");
}

void LocalAttribution::Attribute(Attribution attribution) {
  _install = std::move(attribution);
  if (_isStarted) Report();
}

void LocalAttribution::Report() const {
  Settings::Set(ReportedKey, true);
  MainThread::Post([tell = _config.onChanged, install = _install]() mutable {
    install.deviceId = Device::Id();
    if (tell) tell(install);
  });
}

void LocalAttribution::DeliverDeferredLink(const std::string& link) const {
  if (_config.onDeferredLink) _config.onDeferredLink(link);
}
