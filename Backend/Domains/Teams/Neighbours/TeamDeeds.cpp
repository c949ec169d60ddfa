#include "Backend/Domains/Teams/Neighbours/TeamDeeds.h"

#include "Engine/Data/Json.h"

namespace TeamDeeds {

void Plan(const Request& request, const std::string& teamId, const Deed& deed) {
  request.tables.Run(
      "INSERT INTO team_deeds (team, time, user, function, data) VALUES (?, ?, ?, ?, ?)",
      {teamId, deed.time, deed.userId, deed.call.Name, WriteJson(deed.call.Data)});
}

std::optional<Deed> TakeDue(const Request& request, const std::string& teamId, std::int64_t time) {
  auto rows = request.tables.Run(
      "DELETE FROM team_deeds WHERE id = (SELECT id FROM team_deeds WHERE team = ? AND time <= ? "
      "ORDER BY time, id LIMIT 1) RETURNING time, user, function, data",
      {teamId, time});
  if (rows.empty()) return std::nullopt;
  const Database::Row& row = rows.front();
  return Deed{.time = row[0].ToLong(),
              .userId = row[1].ToText(),
              .call = {row[2].ToText(), ParseJson(row[3].ToText()).Entries()}};
}

bool IsPlanned(const Request& request, const std::string& teamId, const char* function,
               std::int64_t time) {
  return !request.tables
              .Run("SELECT 1 FROM team_deeds WHERE team = ? AND function = ? AND time < ? LIMIT 1",
                   {teamId, function, time})
              .empty();
}

std::vector<std::int64_t> TimesOf(const Request& request, const std::string& teamId,
                                  const char* function) {
  std::vector<std::int64_t> times;
  for (const Database::Row& row :
       request.tables.Run("SELECT time FROM team_deeds JOIN team_members USING (user, team) "
                          "WHERE team = ? AND function = ?",
                          {teamId, function}))
    times.push_back(row[0].ToLong());
  return times;
}

void Hasten(const Request& request, const char* function, std::int64_t time) {
  request.tables.Run("UPDATE team_deeds SET time = ?2 WHERE function = ?1 AND time > ?2",
                     {function, time});
}

void DropMessages(const Request& request, const std::string& teamId) {
  request.tables.Run("DELETE FROM team_deeds WHERE team = ? AND function = 'teamSendMessage'",
                     {teamId});
}

void ForgetBefore(const Request& request, const std::string& teamId, std::int64_t time) {
  request.tables.Run("DELETE FROM team_deeds WHERE team = ? AND time < ?", {teamId, time});
}

}  // namespace TeamDeeds
