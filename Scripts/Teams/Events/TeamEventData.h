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

/// One order, identified by its name.
struct TeamEventTask {
  INNER_ENUM(Status, Open, Friend, Player)

  int TimeLimitSeconds = 0;  ///< 0 for no limit
  std::int64_t ExpirationTimeMillis = 0;
  std::string Name;  ///< the key of its title
  std::string Icon;
  std::string ClaimedByUserId;  ///< empty while it is open
  std::map<std::string, int> CurrentProgress, Objectives;

  bool IsClaimedByPlayer() const;
  /// Whether its time limit has run out.
  bool IsLate() const;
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

/// One team event, as also stored on the device.
struct TeamEventConfig : BaseEventConfig {
  static constexpr const char* PackagedTheme = "Pie";

  int ExtraTaskCost = 0;  ///< of a bought order, unless there are `PaidTaskCosts`
  std::string PartitionId;
  std::vector<std::string> RankedRewards;         ///< bundles, from the first rank on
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

/// The event as the back end shows it to the player's team.
struct TeamEventData : TeamEventConfig {
  int MaxTasksPerUser = 0;         ///< without paying
  int MaxExtraTasksPerUser = 0;    ///< bought ones; -1 for no limit
  std::vector<int> PaidTaskCosts;  ///< of each bought order in turn; the last repeats
  int VisibleTasks = 0;
  int Tier = 0, MaxTier = 0;
  int TeamsDemoted = 0, TeamsPromoted = 0, PartitionSize = 0;
  std::vector<TeamLeaderboardEntry> Leaderboard;
  std::vector<TeamEventCompletedTask> CompletedTasks;
  std::vector<TeamEventTask> Tasks;  ///< the back end identifies orders by their places

  static std::shared_ptr<TeamEventData> Of(const ValueMap& reply);

  /// The orders that the player sees: all that are taken, and the open ones that the team has
  /// filled least. Their sequence stays the same until the next record.
  std::vector<TeamEventTask> AvailableTasks() const;
  /// The open orders that `AvailableTasks` leaves out.
  std::vector<TeamEventTask> InvisibleTasks() const;
  /// None if the name is unknown.
  std::optional<int> IndexOf(const std::string& orderName) const;
  /// Frees the player's order.
  void ReleaseActiveTask();

  RECORD_OF(TeamEventConfig, MaxTasksPerUser, MaxExtraTasksPerUser, PaidTaskCosts, VisibleTasks,
            Tier, MaxTier, TeamsDemoted, TeamsPromoted, PartitionSize, Leaderboard, CompletedTasks,
            Tasks, Unsaved(_visible))

 private:
  std::vector<std::size_t> ChooseVisible() const;

  std::vector<std::size_t> _visible;  // places in `Tasks`
};
