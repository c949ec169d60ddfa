#include "Backend/Domains/Friends/LivesBetweenFriends.h"

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace LivesBetweenFriends {

const char* const Table = R"(
  CREATE TABLE lives_sent (user TEXT, friend TEXT, time INTEGER, PRIMARY KEY (user, friend));
  CREATE TABLE lives_to_answer (
    user TEXT, friend TEXT, count INTEGER, PRIMARY KEY (user, friend)))";

std::optional<std::int64_t> LastSent(const Request& request, const std::string& to) {
  const Value last = request.tables.First(
      "SELECT time FROM lives_sent WHERE user = ? AND friend = ?", {request.userId, to});
  return last.IsNone() ? std::nullopt : std::optional(last.ToLong());
}

void Send(const Request& request, const std::string& to) {
  auto last = LastSent(request, to);
  if (last && request.now < LastDone(*last, Clock::Utc()) + TimeSpan::Days(1).milliseconds)
    throw Refusal{StatusCode::AlreadyExists};
  request.tables.Run("INSERT OR REPLACE INTO lives_sent VALUES (?, ?, ?)",
                     {request.userId, to, request.now});
}

void Take(const Request& request, const std::string& from) {
  request.tables.Run(
      "INSERT INTO lives_to_answer VALUES (?, ?, 1) "
      "ON CONFLICT (user, friend) DO UPDATE SET count = count + 1",
      {request.userId, from});
}

void Answer(const Request& request, const std::string& to) {
  const Value left = request.tables.First(
      "UPDATE lives_to_answer SET count = count - 1 WHERE user = ? AND friend = ? AND count > 0 "
      "RETURNING count",
      {request.userId, to});
  if (left.IsNone()) throw Refusal{StatusCode::FailedPrecondition};
}

void Forget(const Request& request, const std::string& id) {
  request.tables.Run("DELETE FROM lives_sent WHERE ? IN (user, friend)", {id});
  request.tables.Run("DELETE FROM lives_to_answer WHERE ? IN (user, friend)", {id});
}

}  // namespace LivesBetweenFriends
