#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

// In the team event, members fill orders, which these records call tasks.

/// One order. Two of one name are the same.
struct TeamEventTask {
  INNER_ENUM(Status, Open, Friend, Player)

  int TimeLimitSeconds = 0;  ///< 0 for an order without a limit
  std::int64_t ExpirationTimeMillis = 0;
  std::string Name;  ///< the key of its title
  std::string Icon;
  std::string ClaimedByUserId;  ///< empty while it is open
  std::map<std::string, int> CurrentProgress, Objectives;

  bool IsClaimedByPlayer() const;
  Status TaskStatus() const;
  /// By status: open ones first, the player's last.
  int CompareTo(const TeamEventTask& other) const;
  friend bool operator==(const TeamEventTask& a, const TeamEventTask& b) {
    return a.Name == b.Name;
  }

  RECORD(TimeLimitSeconds, ExpirationTimeMillis, AText(Name), APicture(Icon), ClaimedByUserId,
         CurrentProgress, APicture(Objectives))
};

/// What fills one kind of objective, and what it is worth to the team.
struct TeamEventObjective {
  INNER_ENUM(ActionType, level, quest, sendLives)

  ActionType Action = ActionType::level;
  int Priority = 0;  ///< the lowest first
  int Points = 0;

  RECORD(Action, Priority, Points)
};

/// An order that a member has filled.
struct TeamEventCompletedTask {
  std::string ClaimedByUserId;
  int TaskIndex = 0;

  bool IsClaimedByPlayer() const;

  RECORD(ClaimedByUserId, TaskIndex)
};

struct TeamLeaderboardData {
  std::string SymbolId;
  int LatestGlobalEventRank = 0;

  bool operator==(const TeamLeaderboardData&) const = default;

  RECORD(SymbolId, LatestGlobalEventRank)
};

/// A team on the weekly board or the championship's; `UserId` is the team's id.
struct TeamLeaderboardEntry : LeaderboardEntry {
  std::optional<TeamLeaderboardData> TeamData;

  bool operator==(const TeamLeaderboardEntry&) const = default;

  RECORD_OF(LeaderboardEntry, TeamData)
};

/// One team event, as the game keeps it on the device too.
struct TeamEventConfig : BaseEventConfig {
  static constexpr const char* PackagedTheme = "Pie";

  int ExtraTaskCost = 0;  ///< of a bought order, unless there are `PaidTaskCosts`
  std::string PartitionId;
  std::vector<std::string> RankedRewards;         ///< bundles, the first rank's first
  std::map<std::string, int> RewardsByThreshold;  ///< points by bundle
  std::optional<TeamEventTask> ActiveTask;        ///< the order that the player holds
  int TimedTaskMultiplier = 0;
  std::vector<std::string> EnrolledUsers;
  std::map<std::string, TeamEventObjective> Objectives;
  std::string Theme;
  int CurrentGlobalEventScore = 0;

  bool IsEnrolled(const std::string& userId) const;

  RECORD_OF(BaseEventConfig, ExtraTaskCost, PartitionId, ABundle(RankedRewards),
            ABundle(RewardsByThreshold), ActiveTask, TimedTaskMultiplier, EnrolledUsers, Objectives,
            Theme, CurrentGlobalEventScore)
};

/// The event as the back end tells it to the player's team.
struct TeamEventData : TeamEventConfig {
  int MaxTasksPerUser = 0;         ///< without paying
  int MaxExtraTasksPerUser = 0;    ///< bought ones; -1 without limit
  std::vector<int> PaidTaskCosts;  ///< of the first bought order, the second ...; the last stays
  int VisibleTasks = 0;
  int Tier = 0, MaxTier = 0;
  int TeamsDemoted = 0, TeamsPromoted = 0, PartitionSize = 0;
  std::vector<TeamLeaderboardEntry> Leaderboard;
  std::vector<TeamEventCompletedTask> CompletedTasks;
  std::vector<TeamEventTask> Tasks;  ///< an order's place is its identity towards the back end

  static std::shared_ptr<TeamEventData> Of(const ValueMap& reply);

  /// The orders that the player is shown: those that others hold, his own, and of the open ones
  /// those that the team has filled least. Their order stays while the record lives.
  std::vector<TeamEventTask> AvailableTasks() const;
  /// The open ones that are left.
  std::vector<TeamEventTask> InvisibleTasks() const;
  /// The place of the order of this name; none for an unknown one.
  std::optional<int> IndexOf(const std::string& orderName) const;
  /// The player does not hold his order any more.
  void ReleaseActiveTask();

  RECORD_OF(TeamEventConfig, MaxTasksPerUser, MaxExtraTasksPerUser, PaidTaskCosts, VisibleTasks,
            Tier, MaxTier, TeamsDemoted, TeamsPromoted, PartitionSize, Leaderboard, CompletedTasks,
            Tasks, Unsaved(_visible))

 private:
  std::vector<std::size_t> ChooseVisible() const;

  std::vector<std::size_t> _visible;  // places in `Tasks`
};
