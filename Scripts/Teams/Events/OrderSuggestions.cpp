// When the map may suggest an order, and what its notice must still show.

#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

bool TeamEventManager::CanSuggestOrder() const {
  const TeamManager& teams = TeamManager::Instance();
  const auto& record = teams.TeamEventData();
  int bound = teams.TeamRemoteConfig().MaxSuggestedOrder;
  return !IsFeatureDisabled() && teams.HasTeam() && teams.IsTeamPreviewUnlocked() && record &&
         CurrentEvent() && !record->InvisibleTasks().empty() &&
         (bound == -1 || PlayerPersistenceManager::SuggestionDismissed() < bound) &&
         !CurrentEvent()->ActiveTask &&
         TeamEventDataExtensions::GetCompletedTaskCount(record.get()) < record->MaxTasksPerUser;
}

int TeamEventManager::GetUndisplayedProgress(const std::string& objective) {
  if (objective == OBJECTIVE_LIVES_SENT) return std::exchange(_undisplayedLives, 0);
  if (objective == OBJECTIVE_HARD_CURRENCY) return std::exchange(_undisplayedCoins, 0);
  auto gathered = _levelObjectives.find(objective);
  return gathered == _levelObjectives.end() ? 0 : std::exchange(gathered->second, 0);
}

std::vector<std::string> TeamEventManager::GetLevelObjectives() const {
  std::vector<std::string> objectives;
  for (const auto& [objective, count] : _levelObjectives) objectives.push_back(objective);
  return objectives;
}
