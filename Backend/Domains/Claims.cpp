#include "Backend/Domains/Claims.h"

namespace Claims {
namespace {

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM claims WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "claims",
      .tables = {R"(CREATE TABLE claims (
                      source TEXT, id INTEGER, user TEXT, device TEXT, PRIMARY KEY (source, id)))"},
      .forget = Forget,
  };
}

void Note(const Request& request, const std::string& table, const Value& id) {
  if (std::string device = request.data["deviceId"].ToText(); !device.empty())
    request.tables.Run("INSERT INTO claims VALUES (?, ?, ?, ?)",
                       {table, id.ToText(), request.userId, device});
}

bool IsRepeated(const Request& request, const std::string& table, const Value& id) {
  return !request.tables
              .Run("SELECT 1 FROM claims WHERE source = ? AND id = ? AND user = ? AND device = ?",
                   {table, id.ToText(), request.userId, request.data["deviceId"].ToText()})
              .empty();
}

}  // namespace Claims
