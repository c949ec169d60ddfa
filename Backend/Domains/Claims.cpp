#include "Backend/Domains/Claims.h"

#include "Scripts/App/Core/TimeSpan.h"

namespace Claims {
namespace {

/// Shorter than games remember payments, so that none is paid twice.
constexpr std::int64_t KnownFor = TimeSpan::Days(21).milliseconds;

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM claims WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "claims",
      .tables = {R"(CREATE TABLE claims (
                      source TEXT, id INTEGER, user TEXT, device TEXT, time INTEGER,
                      PRIMARY KEY (source, id)))"},
      .forget = Forget,
  };
}

void Note(const Request& request, const std::string& table, const Value& id) {
  const std::string device = request.data["deviceId"].ToText();
  if (device.empty()) return;
  request.tables.Run("DELETE FROM claims WHERE time < ?", {request.now - KnownFor});
  request.tables.Run("INSERT INTO claims VALUES (?, ?, ?, ?, ?)",
                     {table, id.ToText(), request.userId, device, request.now});
}

bool IsRepeated(const Request& request, const std::string& table, const Value& id) {
  return !request.tables
              .Run("SELECT 1 FROM claims WHERE source = ? AND id = ? AND user = ? AND device = ?",
                   {table, id.ToText(), request.userId, request.data["deviceId"].ToText()})
              .empty();
}

}  // namespace Claims
