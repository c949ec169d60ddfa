#include "Backend/Domains/Friends.h"

namespace Friends {
namespace {

/// Only a player's first invitation counts, and only that of another player.
Value RegisterInstall(const Request& request) {
  request.tables.Run(
      "INSERT OR IGNORE INTO invitations SELECT ?1, id FROM users WHERE id = ?2 AND id != ?1",
      {request.userId, request.data["REF_ID"].ToText()});
  return {};
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM invitations WHERE ? IN (user, inviter)", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "friends",
      .tables = {"CREATE TABLE invitations (user TEXT PRIMARY KEY, inviter TEXT)"},
      .functions = {{"REGISTER_FRIEND_INSTALL", RegisterInstall}},
      .forget = Forget,
  };
}

}  // namespace Friends
