#include "Scripts/Analytics/UserPropertiesManager.h"

#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"

void UserPropertiesManager::Initialize() { Events::AddListener(OnLevelEvent); }

void UserPropertiesManager::OnLevelEvent(const LevelEvent& levelEvent) {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  if (HasAny(levelEvent.MetaGameMode, MetaGameMode::LADDER | MetaGameMode::TLL)) return;
  PlayerData& player = PlayerPersistenceManager::Instance()->PlayerData();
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

void UserPropertiesManager::UpdateUserProperties() {
  bool hasPlayer = PlayerPersistenceManager::Exists();
  int level = hasPlayer ? PlayerPersistenceManager::Instance()->PlayerData().maxLevelId : 0;
  SetUserProperty("level_id", ToText(level));
}

void UserPropertiesManager::SetUserProperty(const std::string& field, const std::string& value) {
  HostedServices::Instance().Analytics().SetUserProperty(
      field, StringExtensions::Truncate(value, BackendLimits::UserPropertyValueLength));
}

void UserPropertiesManager::SetNewInstallUserProperties(std::int64_t epochInstallTime) {
  SetUserProperty("custom_first_time_open", ToText(epochInstallTime));
  UpdateUserProperties();
}
