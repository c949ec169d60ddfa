#include "Scripts/Analytics/UserPropertiesManager.h"

#include <map>
#include <optional>

#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace UserPropertiesManager {
namespace {

using StringExtensions::ToLower;
using Properties = std::map<std::string, std::string>;

Properties propertyCache, pendingUserPropertyUpdates;
EventContextInfo eventContext;
const Reset resetUserProperties([] {
  propertyCache.clear();
  pendingUserPropertyUpdates.clear();
  eventContext = {};
});

AnalyticsService& Analytics() { return HostedServices::Instance().Analytics(); }

void SetNumber(const std::string& name, int number) { SetUserProperty(name, ToText(number)); }

void UpdatePendingUserProperties(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendAuthComplete) return;
  // Updates that still cannot be sent wait again.
  for (const auto& [name, value] : std::exchange(pendingUserPropertyUpdates, {}))
    SetUserProperty(name, value);
  Analytics().GetInstanceId([](const std::string& id) { SetUserProperty("instance_id", id); });
}

void SetTeamTier() {
  bool hasTeam = GameManager::Exists() && TeamManager::Instance().HasTeam() &&
                 TeamManager::Instance().TeamData();
  SetNumber("team_info", hasTeam ? TeamManager::Instance().TeamData()->Tier : -1);
}

void SetPlayerState() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  const PlayerData& player = PlayerRecord();
  SetNumber("current_lives", ThePlayer().HasInfiniteLives() ? -1 : player.currentLives);
  SetNumber("level_id", player.maxLevelId);
  SetNumber("hard_currency", ThePlayer().HardCurrencyBalance());
  SetNumber("level_attempts", player.CurrentLevelAttempts);
  SetNumber("max_spend", player.maxSpend);
  // Until the table of levels is loaded, a new player seems to have won them all.
  if (GameManager::Exists() && LevelDataManager::Instance().IsInitialized())
    SetUserProperty("player_at_eoc", ThePlayer().AllLevelsCompleted() ? "true" : "false");
  if (int days = player.DaysSinceInstall(); days >= 0) SetNumber("days_since_install", days);
  SetNumber("alt_currency_balance", player.CakeDecoratorData.Currency);
}

void SetPlayedLevel() {
  if (!GameSceneManager::Exists()) return;
  std::string level, mode;
  if (GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene) {
    if (BoardManager::Exists() && BoardManager::Instance()->CurrentSession())
      level = ToText(BoardManager::Instance()->CurrentSession()->LevelId());
    mode = ToLower(AnalyticsManager::GetReportableMetaGameModes());
  }
  SetUserProperty("current_played_level", level);
  SetUserProperty("current_game_mode", mode);
}

/// The text between `open` and the last `close` up to the next ")".
std::optional<std::string> Between(std::string_view text, char open, std::string_view close) {
  for (std::size_t start = text.find(open); start != text.npos; start = text.find(open, start)) {
    ++start;
    std::string_view reach = text.substr(start, text.find(')', start) + 1 - start);
    if (std::size_t end = reach.rfind(close); end != reach.npos)
      return std::string(reach.substr(0, end));
  }
  return std::nullopt;
}

void SetUnlessEmpty(const std::string& name, const std::string& value) {
  if (!value.empty()) SetUserProperty(name, value);
}

}  // namespace

void Initialize() {
  Events::AddListener(UpdatePendingUserProperties);
  Events::AddListener(OnLevelEvent);
}

void OnLevelEvent(const LevelEvent& levelEvent) {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  if (HasAny(levelEvent.MetaGameMode, MetaGameMode::LADDER | MetaGameMode::TLL)) return;
  PlayerData& player = PlayerRecord();
  switch (levelEvent.Type) {
    case LevelEvent::EventType::Start:
      if (player.CurrentLevelAttempts == 0) player.SetCurrentLevelAttempt(1);
      break;
    case LevelEvent::EventType::Success:
      player.SetCurrentLevelAttempt(0);
      break;
    case LevelEvent::EventType::Fail:
    case LevelEvent::EventType::Quit:
      player.SetCurrentLevelAttempt(player.CurrentLevelAttempts + 1);
      break;
    default:
      break;
  }
}

void UpdateUserProperties() {
  if (eventContext.Update()) SetUserProperty("event_context_info", eventContext.ToText());
  if (!SDKManager::IsBackendReady()) return;
  SetTeamTier();
  SetPlayerState();
  SetPlayedLevel();
}

void SetUserProperty(const std::string& name, std::string value) {
  constexpr int Limit = BackendLimits::UserPropertyValueLength;
  if (std::string cut = StringExtensions::Truncate(value, Limit); cut != value) {
    DebugLog::LogError(
        Format("[UserPropertiesManager] SetUserProperty error on '{0}', value "
               "exceeds the limit of {1}",
               name, Limit));
    value = cut;
  }
  if (!SDKManager::IsBackendReady()) {
    pendingUserPropertyUpdates[name] = value;
    return;
  }
  pendingUserPropertyUpdates.erase(name);
  auto [known, isNew] = propertyCache.try_emplace(name, value);
  if (!isNew && std::exchange(known->second, value) == value) return;
  Analytics().SetUserProperty(name, value);
}

void SetNewInstallUserProperties(std::int64_t epochInstallTime) {
  SetUserProperty("custom_first_time_open", ToText(epochInstallTime));
  bool hasPlayer = PlayerPersistenceManager::IsPlayerLoaded();
  SetNumber("level_id", hasPlayer ? PlayerRecord().maxLevelId : 0);
}

void SetAttributionProperties(const Attribution& attribution) {
  if (attribution.network.empty()) return;
  SetUserProperty("ua_acquisition_channel", attribution.network);
  const std::string& campaign = attribution.campaign;
  SetUnlessEmpty("ua_campaign_id", Between(campaign, '(', ")").value_or(""));
  SetUnlessEmpty("ua_account_type", Between(campaign, '[', "]").value_or(""));
  constexpr const char* Optimizations[] = {"MAI", "AEO", "VO"};
  for (const char* kind : Optimizations) {
    if (auto name = Between(campaign, ']', kind)) {
      SetUserProperty("ua_campaign_name", std::string(StringExtensions::Trim(*name)));
      break;
    }
  }
  for (const char* kind : Optimizations) {
    if (campaign.find(kind) != campaign.npos)
      return SetUserProperty("ua_campaign_optimization", kind);
  }
}

}  // namespace UserPropertiesManager
