#include "Scripts/Analytics/Social/TeamEventAnalytics.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

std::string Plain(const std::string& name) {
  std::string plain = StringExtensions::ToLower(StringExtensions::Trim(name));
  std::ranges::replace(plain, ' ', '_');
  return plain;
}

void Number(EventParams& parameters, const char* prefix, const std::map<std::string, int>& counts) {
  int place = 0;
  for (const auto& [name, count] : counts)
    parameters[Format("{0}{1}", prefix, place++)] = Format("{0} {1}", Plain(name), count);
}

}  // namespace

void AnalyticsManager::RecordTeamTaskEvent(const TeamTaskEvent& event) {
  EventParams parameters{{"event_type", ToText(event.Type)},
                         {"task_name", event.TaskName},
                         {"task_points", event.Points},
                         {"task_time_limit_seconds", event.TimeLimitSeconds},
                         {"extra_hard_currency_cost", event.ExtraHardCurrencyCost}};
  Number(parameters, "obj_", event.Objectives);
  Number(parameters, "obj_progress_", event.CurrentProgress);
  const TeamManager& teams = TeamManager::Instance();
  if (teams.HasTeam() && teams.TeamData())
    parameters["pseudo_id"] = Format("{0}-{1}", Plain(event.TaskName), teams.TeamData()->Tier);
  if (event.Type == TeamTaskEvent::EventType::complete)
    TrackAttributionEvent(TEAM_ORDER_COMPLETED_TOKEN);
  RecordInTeam(team_task_event, parameters);
}

void AnalyticsManager::RecordTeamCompetitionEvent(const TeamCompetitionEvent& event) {
  using enum TeamCompetitionEvent::EventType;
  EventParams parameters{{"event_type", ToText(event.Type)},
                         {"team_tier", event.TeamTier},
                         {"competing_teams_count", event.NumberCompetingTeams},
                         {"event_shard_id", event.EventShardId}};
  if (event.Type != event_start) {
    parameters["team_rank"] = event.TeamRank;
    parameters["team_score"] = event.TeamScore;
    parameters["team_helps"] = event.TeamHelps;
    for (const auto& [milestone, isReached] : event.MilestonesReached)
      parameters[Format("milestone_{0}", milestone)] = TrueOrFalse(isReached);
  }
  if (event.Type == event_end && !event.FinishingRewardBundle.empty())
    parameters["finish_reward_bundle"] = event.FinishingRewardBundle;
  RecordInTeam(team_competition_event, parameters);
}
