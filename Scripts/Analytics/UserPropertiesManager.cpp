#include "Scripts/Analytics/UserPropertiesManager.h"

#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"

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
