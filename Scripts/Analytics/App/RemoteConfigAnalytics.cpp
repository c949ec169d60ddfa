#include "Scripts/Analytics/App/RemoteConfigAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/RemoteConfigService.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

namespace AnalyticsManager {
namespace {

/// Cuts a value into pieces, because it may be too long for one text, and records as many events as
/// they need.
void RecordValue(const std::string& key, std::string_view rest, const std::string& source) {
  for (int index = 0; !rest.empty(); ++index) {
    EventParams event{{"key", key}, {"source", source}, {"index", index}};
    for (int i = 0; !rest.empty() && event.Size() < BackendLimits::EventParametersCount; ++i) {
      std::string piece =
          StringExtensions::Truncate(rest, BackendLimits::EventParameterValueLength);
      rest.remove_prefix(piece.size());
      event[Format("value_{0}", i)] = piece;
    }
    RecordEvent(remote_config_value, std::move(event), false, false);
  }
}

}  // namespace

void OnExperimentEvent(const ExperimentEvent& event) {
  const RemoteConfigService& service = HostedServices::Instance().RemoteConfig();
  const RemoteConfigService::LastFetch fetch = service.GetLastFetch();
  RecordEvent(remote_config_info, {{"event_type", ToText(event.Type)},
                                   {"last_fetch_status", ToText(fetch.Status)},
                                   {"last_fail_reason", ToText(fetch.Reason)}});
  if (event.Type == ExperimentEvent::EventType::InitComplete) return;
  for (const auto& [key, value] : service.AllValues())
    RecordValue(key, value, ToText(service.SourceOf(key)));
}

}  // namespace AnalyticsManager
