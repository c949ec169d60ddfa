#include "Backend/Domains/Teams/TeamTables.h"

#include "Engine/Data/Json.h"

namespace TeamTables {
namespace {

TeamMember MemberIn(const Database::Row& row) {
  return {.userId = row[0].ToText(),
          .rank = static_cast<TeamRank>(row[1].ToInt()),
          .joined = row[2].ToLong(),
          .livesSent = row[3].ToInt(),
          .nextPoke = row[4].ToLong(),
          .lastDeed = row[5].ToLong(),
          .passEnd = row[6].ToLong()};
}

Team TeamIn(const Request& request, const Database::Row& row) {
  Team team{.id = row[0].ToText(),
            .searchId = row[1].ToText(),
            .name = row[2].ToText(),
            .description = row[3].ToText(),
            .symbolId = row[4].ToText(),
            .language = row[5].ToText(),
            .isPrivate = row[6].ToInt() != 0,
            .minLevel = row[7].ToInt(),
            .members = {}};
  for (const Database::Row& member :
       request.tables.Run("SELECT user, rank, joined, lives_sent, next_poke, last_deed, pass_end "
                          "FROM team_members WHERE team = ? ORDER BY joined, rowid",
                          {team.id}))
    team.members.push_back(MemberIn(member));
  return team;
}

std::vector<Team> Where(const Request& request, const char* condition, const std::string& value) {
  std::string sql =
      std::string("SELECT id, search_id, name, description, symbol, language, is_private, ") +
      "min_level FROM teams WHERE " + condition;
  std::vector<Team> teams;
  for (const Database::Row& row : request.tables.Run(sql.c_str(), {value}))
    teams.push_back(TeamIn(request, row));
  return teams;
}

std::optional<Team> FirstWhere(const Request& request, const char* condition,
                               const std::string& value) {
  std::vector<Team> teams = Where(request, condition, value);
  return teams.empty() ? std::nullopt : std::optional(std::move(teams.front()));
}

std::vector<std::string> Ids(const Request& request, const char* sql, const std::string& of) {
  std::vector<std::string> ids;
  for (const Database::Row& row : request.tables.Run(sql, {of})) ids.push_back(row[0].ToText());
  return ids;
}

}  // namespace

Database::Steps Steps() {
  return {R"(
    CREATE TABLE teams (
      id TEXT PRIMARY KEY, search_id TEXT UNIQUE, name TEXT, description TEXT, symbol TEXT,
      language TEXT, is_private INTEGER, min_level INTEGER, last_time INTEGER DEFAULT 0,
      passes_until INTEGER DEFAULT 0);
    CREATE TABLE team_members (
      user TEXT PRIMARY KEY, team TEXT, rank INTEGER, joined INTEGER, lives_sent INTEGER,
      next_poke INTEGER, last_deed INTEGER, pass_end INTEGER);
    CREATE INDEX members_of_team ON team_members (team);
    CREATE TABLE team_applications (
      user TEXT, team TEXT, time INTEGER, PRIMARY KEY (user, team));
    CREATE INDEX applications_to_team ON team_applications (team);
    CREATE TABLE team_blocks (team TEXT, user TEXT, PRIMARY KEY (team, user));
    CREATE TABLE team_invites (code TEXT PRIMARY KEY, team TEXT, user TEXT, time INTEGER);
    -- Games remember the ids of messages, so none may come back.
    CREATE TABLE team_messages (
      id INTEGER PRIMARY KEY AUTOINCREMENT, team TEXT, time INTEGER, type TEXT, user TEXT,
      sender TEXT, text TEXT, payload TEXT, listed_until INTEGER);
    CREATE INDEX messages_of_team ON team_messages (team, time);
    CREATE TABLE team_reports (
      message INTEGER, user TEXT, time INTEGER, PRIMARY KEY (message, user));
    CREATE TABLE team_life_requests (user TEXT PRIMARY KEY, team TEXT, time INTEGER);
    CREATE TABLE team_lives (user TEXT, giver TEXT, time INTEGER, PRIMARY KEY (user, giver));
    CREATE TABLE team_passes (user TEXT PRIMARY KEY, season TEXT);
    CREATE TABLE team_deeds (
      id INTEGER PRIMARY KEY, team TEXT, time INTEGER, user TEXT, function TEXT, data TEXT);
    CREATE INDEX deeds_in_team ON team_deeds (team, time);
  )",
          R"(
    CREATE TABLE team_changes (user TEXT PRIMARY KEY, request TEXT, time INTEGER);
  )"};
}

std::optional<Team> Find(const Request& request, const std::string& teamId) {
  return FirstWhere(request, "id = ?", teamId);
}

std::optional<Team> OfMember(const Request& request, const std::string& userId) {
  return FirstWhere(request, "id = (SELECT team FROM team_members WHERE user = ?)", userId);
}

Team OfCaller(const Request& request) {
  auto team = OfMember(request, request.userId);
  if (!team) throw Refusal{StatusCode::FailedPrecondition};
  return *std::move(team);
}

std::vector<Team> All(const Request& request) { return Where(request, "id != ?", ""); }

void Insert(const Request& request, const Team& team) {
  request.tables.Run("INSERT INTO teams (id, search_id) VALUES (?, ?)", {team.id, team.searchId});
  Update(request, team);
  for (const TeamMember& member : team.members) AddMember(request, team.id, member);
}

void Update(const Request& request, const Team& team) {
  request.tables.Run(
      "UPDATE teams SET name = ?, description = ?, symbol = ?, language = ?, is_private = ?, "
      "min_level = ? WHERE id = ?",
      {team.name, team.description, team.symbolId, team.language, team.isPrivate ? 1 : 0,
       team.minLevel, team.id});
}

void Remove(const Request& request, const std::string& teamId) {
  for (const char* sql :
       {"DELETE FROM team_reports WHERE message IN (SELECT id FROM team_messages WHERE team = ?)",
        "DELETE FROM team_messages WHERE team = ?", "DELETE FROM team_applications WHERE team = ?",
        "DELETE FROM team_blocks WHERE team = ?", "DELETE FROM team_invites WHERE team = ?",
        "DELETE FROM team_deeds WHERE team = ?", "DELETE FROM team_members WHERE team = ?",
        "DELETE FROM teams WHERE id = ?"})
    request.tables.Run(sql, {teamId});
}

void AddMember(const Request& request, const std::string& teamId, const TeamMember& member) {
  request.tables.Run("INSERT INTO team_members (user, team) VALUES (?, ?)",
                     {member.userId, teamId});
  UpdateMember(request, member);
}

void UpdateMember(const Request& request, const TeamMember& member) {
  request.tables.Run(
      "UPDATE team_members SET rank = ?, joined = ?, lives_sent = ?, next_poke = ?, "
      "last_deed = ?, pass_end = ? WHERE user = ?",
      {static_cast<int>(member.rank), member.joined, member.livesSent, member.nextPoke,
       member.lastDeed, member.passEnd, member.userId});
}

void RemoveMember(const Request& request, const std::string& userId) {
  request.tables.Run("DELETE FROM team_members WHERE user = ?", {userId});
}

// Applications and blocks.

bool HasApplied(const Request& request, const std::string& teamId, const std::string& userId) {
  return !request.tables
              .Run("SELECT 1 FROM team_applications WHERE team = ? AND user = ?", {teamId, userId})
              .empty();
}

void AddApplication(const Request& request, const std::string& teamId) {
  request.tables.Run("INSERT INTO team_applications VALUES (?, ?, ?)",
                     {request.userId, teamId, request.now});
}

void RemoveApplication(const Request& request, const std::string& teamId,
                       const std::string& userId) {
  request.tables.Run("DELETE FROM team_applications WHERE team = ? AND user = ?", {teamId, userId});
}

void RemoveApplications(const Request& request, const std::string& userId) {
  request.tables.Run("DELETE FROM team_applications WHERE user = ?", {userId});
}

std::vector<std::string> Applications(const Request& request, const std::string& userId) {
  return Ids(request, "SELECT team FROM team_applications WHERE user = ? ORDER BY time", userId);
}

std::vector<std::string> Applicants(const Request& request, const std::string& teamId) {
  return Ids(request, "SELECT user FROM team_applications WHERE team = ? ORDER BY time", teamId);
}

bool IsBlocked(const Request& request, const std::string& teamId, const std::string& userId) {
  return !request.tables
              .Run("SELECT 1 FROM team_blocks WHERE team = ? AND user = ?", {teamId, userId})
              .empty();
}

std::vector<std::string> Blocked(const Request& request, const std::string& teamId) {
  return Ids(request, "SELECT user FROM team_blocks WHERE team = ? ORDER BY rowid", teamId);
}

void Block(const Request& request, const std::string& teamId, const std::string& userId) {
  request.tables.Run("INSERT OR IGNORE INTO team_blocks VALUES (?, ?)", {teamId, userId});
}

void Unblock(const Request& request, const std::string& teamId, const std::string& userId) {
  request.tables.Run("DELETE FROM team_blocks WHERE team = ? AND user = ?", {teamId, userId});
}

// Changes of team.

void NoteChange(const Request& request) {
  request.tables.Run("INSERT OR REPLACE INTO team_changes VALUES (?, ?, ?)",
                     {request.userId, WriteJson(request.data), request.now});
}

Value TakeChange(const Request& request, std::int64_t since) {
  Value noted = request.tables.First(
      "DELETE FROM team_changes WHERE user = ? RETURNING CASE WHEN time >= ? THEN request END",
      {request.userId, since});
  return noted.IsNone() ? noted : ParseJson(noted.ToText());
}

// Time.

std::int64_t NextTime(const Request& request, const std::string& teamId) {
  return request.tables
      .First("UPDATE teams SET last_time = MAX(last_time + 1, ?) WHERE id = ? RETURNING last_time",
             {request.now, teamId})
      .ToLong();
}

}  // namespace TeamTables
