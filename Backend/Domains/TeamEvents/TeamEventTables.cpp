/*
 * Holds the tables of team events and championships and the queries on them. Entries, held orders
 * and filled orders are tied together by run and team; an order moves from `held_orders` to
 * `filled_orders` when a caller uses Release and then Fill. Scores are not stored but summed from
 * the filled orders. Some queries join `team_members` and so count present members alone, while
 * others cover whoever filled an order for the team.
 */
#include "Backend/Domains/TeamEvents/TeamEventTables.h"

namespace TeamEventTables {
namespace {

// Reads columns by position, so a SELECT that feeds it must list them in this order.
Entry EntryIn(const Database::Row& row) {
  return {.run = row[0].ToText(),
          .team = row[1].ToText(),
          .group = row[2].ToText(),
          .tier = row[3].ToInt(),
          .flags = row[4].ToInt()};
}

}  // namespace

Database::Steps Steps() {
  // The key of `held_orders` is run and user, without the team: a person holds at most one order
  // per event. The statements lack IF NOT EXISTS, so they would fail on a database that already
  // has these tables.
  return {R"(
    CREATE TABLE team_event_entries (
      run TEXT, team TEXT, grouping TEXT, tier INTEGER, flags INTEGER DEFAULT 0, end INTEGER,
      has_ended INTEGER DEFAULT 0, is_settled INTEGER DEFAULT 0, PRIMARY KEY (run, team));
    CREATE INDEX entries_of_team ON team_event_entries (team, is_settled);
    CREATE INDEX entries_of_group ON team_event_entries (grouping);
    CREATE TABLE team_event_groups (
      id TEXT PRIMARY KEY, run TEXT, tier INTEGER, rivals TEXT);
    CREATE INDEX groups_of_run ON team_event_groups (run, tier);
    CREATE TABLE held_orders (
      run TEXT, team TEXT, task INTEGER, user TEXT, expires INTEGER, PRIMARY KEY (run, user));
    CREATE TABLE filled_orders (
      id INTEGER PRIMARY KEY, run TEXT, team TEXT, user TEXT, task INTEGER, points INTEGER,
      time INTEGER);
    CREATE INDEX filled_in_run ON filled_orders (run, team);
    CREATE TABLE team_standings (
      team TEXT PRIMARY KEY, tier INTEGER, championship_rank INTEGER);
    CREATE TABLE championship_entries (
      run TEXT, team TEXT, is_settled INTEGER DEFAULT 0, PRIMARY KEY (run, team));
  )"};
}

// Entries.

std::optional<Entry> FindEntry(const Request& request, const std::string& run,
                               const std::string& team) {
  auto rows = request.tables.Run(
      "SELECT run, team, grouping, tier, flags FROM team_event_entries WHERE run = ? AND team = ?",
      {run, team});
  return rows.empty() ? std::nullopt : std::optional(EntryIn(rows[0]));
}

std::vector<Entry> EntriesOfGroup(const Request& request, const std::string& group) {
  std::vector<Entry> entries;
  for (const Database::Row& row : request.tables.Run(
           "SELECT run, team, grouping, tier, flags FROM team_event_entries WHERE grouping = ?",
           {group}))
    entries.push_back(EntryIn(row));
  return entries;
}

void AddEntry(const Request& request, const Entry& entry, std::int64_t end) {
  // `flags` starts at its default of 0, whatever `entry` holds. A second entry for the same run
  // and team violates the primary key and does not replace the first.
  request.tables.Run(
      "INSERT INTO team_event_entries (run, team, grouping, tier, end) VALUES (?, ?, ?, ?, ?)",
      {entry.run, entry.team, entry.group, entry.tier, end});
}

void SetFlags(const Request& request, const Entry& entry, int flags) {
  request.tables.Run("UPDATE team_event_entries SET flags = ? WHERE run = ? AND team = ?",
                     {flags, entry.run, entry.team});
}

// Orders.

std::vector<HeldOrder> HeldOrders(const Request& request, const std::string& run,
                                  const std::string& team) {
  std::vector<HeldOrder> orders;
  // An order runs out at the very moment in `expires`; 0 stands for no limit. Expired rows are
  // passed over but not deleted, and IsLate looks for them. The join drops orders of people who
  // have left the team.
  for (const Database::Row& row : request.tables.Run(
           "SELECT user, task, expires FROM held_orders JOIN team_members USING (user, team) "
           "WHERE run = ? AND team = ? AND (expires = 0 OR expires > ?)",
           {run, team, request.now}))
    orders.push_back({row[0].ToText(), row[1].ToInt(), row[2].ToLong()});
  return orders;
}

void Hold(const Request& request, const std::string& run, const std::string& team,
          const HeldOrder& order) {
  // Also replaces an expired order that the user still has in this event.
  request.tables.Run(
      "INSERT OR REPLACE INTO held_orders (run, team, task, user, expires) VALUES (?, ?, ?, ?, ?)",
      {run, team, order.task, order.user, order.expires});
}

bool IsLate(const Request& request, const std::string& run) {
  // Starting at 1 leaves out the 0 of orders without a limit. The range includes `now`, the moment
  // at which HeldOrders stops listing the order.
  return !request.tables
              .Run(
                  "SELECT 1 FROM held_orders WHERE run = ? AND user = ? AND expires BETWEEN 1 AND "
                  "?",
                  {run, request.userId, request.now})
              .empty();
}

void Release(const Request& request, const std::string& run) {
  // Goes by user and not by team, so an order taken in a former team is released as well.
  request.tables.Run("DELETE FROM held_orders WHERE run = ? AND user = ?", {run, request.userId});
}

std::vector<FilledOrder> FilledOrders(const Request& request, const std::string& run,
                                      const std::string& team) {
  std::vector<FilledOrder> orders;
  // TurnIn takes the last element for the latest order, so the sorting by `id` has to stay.
  for (const Database::Row& row : request.tables.Run(
           "SELECT user, task, points, time FROM filled_orders WHERE run = ? AND team = ? "
           "ORDER BY id",
           {run, team}))
    orders.push_back({row[0].ToText(), row[1].ToInt(), row[2].ToInt(), row[3].ToLong()});
  return orders;
}

void Fill(const Request& request, const std::string& run, const std::string& team,
          const FilledOrder& order) {
  request.tables.Run(
      "INSERT INTO filled_orders (run, team, user, task, points, time) VALUES (?, ?, ?, ?, ?, ?)",
      {run, team, order.user, order.task, order.points, order.time});
}

std::vector<std::string> PlayedElsewhere(const Request& request, const std::string& run,
                                         const std::string& team) {
  std::vector<std::string> users;
  for (const Database::Row& row : request.tables.Run(
           "SELECT DISTINCT filled_orders.user FROM filled_orders "
           "JOIN team_members ON team_members.user = filled_orders.user AND team_members.team = ?2 "
           "WHERE run = ?1 AND filled_orders.team != ?2",
           {run, team}))
    users.push_back(row[0].ToText());
  return users;
}

// Scores.

Score ScoreOf(const Request& request, const std::string& run, const std::string& team) {
  // An aggregate without GROUP BY returns one row even when nothing matches, so `at(0)` holds for
  // a team without orders.
  auto rows = request.tables.Run(
      "SELECT SUM(points), MAX(time) FROM filled_orders JOIN team_members USING (user, team) "
      "WHERE run = ? AND team = ?",
      {run, team});
  return {rows.at(0)[0].ToInt(), rows[0][1].ToLong()};
}

std::map<std::string, Score> ScoresIn(const Request& request, const std::string& run,
                                      std::int64_t time) {
  std::map<std::string, Score> scores;
  // The limit on time belongs to the join and not to WHERE, so that a team with no order by then
  // keeps its row. Without the row, Championship would take a village team for one that has not
  // played and give it planned points.
  for (const Database::Row& row : request.tables.Run(
           "SELECT entry.team, SUM(points), MAX(time) FROM team_event_entries AS entry "
           "LEFT JOIN filled_orders AS filled "
           "ON filled.run = entry.run AND filled.team = entry.team AND time <= ?2 "
           "WHERE entry.run = ?1 GROUP BY entry.team",
           {run, time}))
    scores[row[0].ToText()] = {row[1].ToInt(), row[2].ToLong()};
  return scores;
}

std::optional<Standing> StandingOf(const Request& request, const std::string& team) {
  auto rows = request.tables.Run(
      "SELECT tier, championship_rank FROM team_standings WHERE team = ?", {team});
  // No row is not the same as a rank of 0: LatestRank goes on to the computed ranks in the first
  // case alone.
  if (rows.empty()) return std::nullopt;
  return Standing{rows[0][0].ToInt(), rows[0][1].ToInt()};
}

void SetStanding(const Request& request, const std::string& team, const Standing& standing) {
  // Writes the whole row, so a caller with a new rank has to pass the present tier too, as Settle
  // does.
  request.tables.Run("INSERT OR REPLACE INTO team_standings VALUES (?, ?, ?)",
                     {team, standing.tier, standing.championshipRank});
}

}  // namespace TeamEventTables
