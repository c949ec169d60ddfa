// The way of every event: common parameters, the service's limits, and the wait for the service.

#include "Scripts/Analytics/AnalyticsManager.h"

#include "Scripts/Analytics/App/AppListeners.h"
#include "Scripts/Analytics/App/RemoteConfigAnalytics.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

using StringExtensions::ToLower;
using StringExtensions::Truncate;

constexpr std::string_view ReservedKeyword = "message_type";

std::vector<std::pair<AnalyticsEventType, EventParams>> backendEventQueue;
std::function<void(AnalyticsEventType, const ValueMap&)> recorder;
const Reset resetAnalyticsPipeline([] {
  backendEventQueue.clear();
  recorder = nullptr;
});

AnalyticsService& Service() { return HostedServices::Instance().Analytics(); }

void AddDefaultParams(ValueMap& params) {
  if (!GameManager::Exists()) return;
  params["app_version"] = GameManager::Instance()->ClientBuildNumber();
  params["gs_user_id"] = AuthManager::Instance().UserId();
}

void AddPlayerParams(ValueMap& params) {
  if (!PlayerPersistenceManager::Exists()) return;
  if (!ThePlayer().HasPlayerData()) return;
  const PlayerData& player = PlayerRecord();
  params["current_lives"] = player.currentLives;
  params["level_id"] = player.maxLevelId;
  params["region_id"] = player.maxRegionId;
  params["hard_currency"] = ThePlayer().HardCurrencyBalance();
}

void AddLevelParams(ValueMap& params) {
  if (!BoardManager::Exists()) return;
  if (auto session = BoardManager::Instance()->CurrentSession())
    params["current_played_level"] = ToText(session->LevelId());
}

/// Why the service would refuse an event; empty if it takes it.
std::string FaultOfEvent(const std::string& name, const ValueMap& params) {
  if (name.size() > BackendLimits::EventNameLength) return "event name limit: " + name;
  if (params.Size() > BackendLimits::EventParametersCount)
    return Format("param count limit: {0}:{1}", name, params.Size());
  for (const auto& [key, value] : params) {
    if (ToLower(key) == ReservedKeyword) return "reserved keyword: " + key;
  }
  return "";
}

/// Why the service would refuse a parameter; empty if it takes it.
std::string FaultOfParameter(const std::string& key, const Value& value) {
  if (key.size() > BackendLimits::EventParameterNameLength) return "param name limit";
  if (value.IsNone()) return "null param";
  return value.IsList() || value.IsMap() ? "invalid param type" : "";
}

ValueMap ToServiceParameters(const std::string& name, const ValueMap& params) {
  ValueMap taken;
  for (const auto& [key, value] : params) {
    if (std::string fault = FaultOfParameter(key, value); !fault.empty()) {
      DebugLog::LogError(Format("[AnalyticsManager] {0}: {1}:{2}", fault, name, key));
    } else if (value.IsText()) {
      taken[key] = Truncate(value.ToText(), BackendLimits::EventParameterValueLength);
      if (taken[key] != value)
        DebugLog::LogWarning(Format("[AnalyticsManager] string param limit: {0}:{1}", name, key));
    } else {
      taken[key] = value.GetKind() == Value::Kind::Real ? value : Value(value.ToLong());
    }
  }
  return taken;
}

void RecordBackendEvent(AnalyticsEventType type, EventParams params) {
  if (!SDKManager::IsBackendReady()) {
    backendEventQueue.emplace_back(type, std::move(params));
    return;
  }
  std::string name = ToText(type);
  if (std::string fault = FaultOfEvent(name, params); !fault.empty())
    return DebugLog::LogError("[AnalyticsManager] " + fault);
  ValueMap parameters = ToServiceParameters(name, params);
  UserPropertiesManager::UpdateUserProperties();
  Service().LogEvent(ToLower(name), parameters);
}

void RecordingPendingBackendEvents(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendAuthComplete) return;
  Service().SetUserId(AuthManager::Instance().UserId());
  for (auto& [type, params] : std::exchange(backendEventQueue, {}))
    RecordBackendEvent(type, std::move(params));
}

}  // namespace

void AnalyticsManager::Initialize() {
  ListenToApp();
  ListenToLevels();
  // After the other listeners, so that waiting events follow the sign-in's own event.
  Events::AddListener(RecordingPendingBackendEvents);
  Events::AddListener(OnExperimentEvent);
  UserPropertiesManager::Initialize();
}

void AnalyticsManager::RecordEvent(AnalyticsEventType type, EventParams eventParams,
                                   bool includeCommonAnalytics, bool includeDefaultParams) {
  if (recorder) return recorder(type, eventParams);
  if (includeDefaultParams) AddDefaultParams(eventParams);
  if (includeCommonAnalytics) {
    AddPlayerParams(eventParams);
    AddLevelParams(eventParams);
  }
  RecordBackendEvent(type, std::move(eventParams));
}

void AnalyticsManager::SetRecorder(
    std::function<void(AnalyticsEventType, const ValueMap&)> takesAll) {
  recorder = std::move(takesAll);
}

void AnalyticsManager::RecordScreenChange(const std::string& sceneName) {
  Service().SetCurrentScreen(Truncate(sceneName, BackendLimits::EventParameterValueLength));
}

std::string AnalyticsManager::GetReportableMetaGameModes() {
  using enum MetaGameMode;
  std::string names;
  if (!GameManager::Exists()) return names;
  for (MetaGameMode mode : {DEFAULT, LADDER, TLL, LEAGUE}) {
    if (HasAny(GameManager::Instance()->CurrentMetaGameMode(), mode))
      names += (names.empty() ? "" : ",") + ToText(mode);
  }
  return names;
}
