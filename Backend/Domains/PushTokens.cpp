#include "Backend/Domains/PushTokens.h"

#include "Backend/Phone/LocalPhone.h"

namespace PushTokens {
namespace {

/// A device belongs to the user who has registered it last. An empty token removes it.
Value SetToken(const Request& request) {
  std::string device = request.data["DEVICE_ID"].ToText(), token = request.data["TOKEN"].ToText();
  if (device.empty()) throw Refusal{StatusCode::InvalidArgument};
  request.tables.Run("DELETE FROM push_tokens WHERE device = ?", {device});
  if (!token.empty())
    request.tables.Run("INSERT INTO push_tokens VALUES (?, ?, ?)", {request.userId, device, token});
  return {};
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM push_tokens WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "push tokens",
      .tables = {R"(CREATE TABLE push_tokens (
                      user TEXT, device TEXT, token TEXT, PRIMARY KEY (user, device)))",
                 // Before this step, a device could have several users.
                 R"(DELETE FROM push_tokens WHERE rowid NOT IN
                      (SELECT max(rowid) FROM push_tokens GROUP BY device))"},
      .functions = {{"SET_PUSH_TOKEN", SetToken}},
      .forget = Forget,
  };
}

bool Send(Database& tables, const std::string& userId,
          const std::map<std::string, std::string>& data) {
  for (const Database::Row& row :
       tables.Run("SELECT token FROM push_tokens WHERE user = ?", {userId})) {
    if (LocalPhone::Instance().Push().Receive(row[0].ToText(), data)) return true;
  }
  return false;
}

}  // namespace PushTokens
