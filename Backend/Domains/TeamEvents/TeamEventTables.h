#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

struct Team;
struct TeamEventRun;

/// Stores what teams do in their events.
namespace TeamEventTables {

Database::Steps Steps();

/// The part that a team takes in one run.
struct Entry {
  std::string run, team, group;
  int tier = 0;
  int flags = 0;  ///< how many the team has been rewarded for
};
std::optional<Entry> FindEntry(const Request& request, const std::string& run,
                               const std::string& team);
std::vector<Entry> EntriesOfGroup(const Request& request, const std::string& group);
void AddEntry(const Request& request, const Entry& entry, std::int64_t end);
void SetFlags(const Request& request, const Entry& entry, int flags);

struct HeldOrder {
  std::string user;
  int task = 0;
  std::int64_t expires = 0;  ///< 0 if it never does
};
/// Without orders whose time is up or whose member has left: these are open again.
std::vector<HeldOrder> HeldOrders(const Request& request, const std::string& run,
                                  const std::string& team);
void Hold(const Request& request, const std::string& run, const std::string& team,
          const HeldOrder& order);
/// Whether the caller's last order has expired.
bool IsLate(const Request& request, const std::string& run);
/// The caller no longer holds an order.
void Release(const Request& request, const std::string& run);

struct FilledOrder {
  std::string user;
  int task = 0, points = 0;
  std::int64_t time = 0;
};
std::vector<FilledOrder> FilledOrders(const Request& request, const std::string& run,
                                      const std::string& team);
void Fill(const Request& request, const std::string& run, const std::string& team,
          const FilledOrder& order);
/// Members who have turned in orders of this run for another team.
std::vector<std::string> PlayedElsewhere(const Request& request, const std::string& run,
                                         const std::string& team);

struct Score {
  int points = 0;
  std::int64_t reached = 0;
};
/// The points that the present members have earned in a run.
Score ScoreOf(const Request& request, const std::string& run, const std::string& team);
/// All teams' points in a run by `time`, including those of members who have left.
std::map<std::string, Score> ScoresIn(const Request& request, const std::string& run,
                                      std::int64_t time);

/// What a team keeps from one event to the next; none before its first.
struct Standing {
  int tier = 0, championshipRank = 0;
};
std::optional<Standing> StandingOf(const Request& request, const std::string& team);
void SetStanding(const Request& request, const std::string& team, const Standing& standing);

}  // namespace TeamEventTables
