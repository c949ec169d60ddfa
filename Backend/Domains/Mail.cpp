#include "Backend/Domains/Mail.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace Mail {
namespace {

Value AllOf(const Request& request) {
  Value::List messages;
  for (const Database::Row& row : request.tables.Run(
           "SELECT id, json FROM mail WHERE user = ? ORDER BY id", {request.userId})) {
    Value message = ParseJson(row[1].ToText());
    message["Id"] = row[0].ToText();
    messages.push_back(std::move(message));
  }
  return messages;
}

Value ListMessages(const Request& request) { return ValueMap{{"messages", AllOf(request)}}; }

/// Ids that are not there (any more) are passed over, for a claim whose answer was lost comes
/// again.
Value ClaimMessages(const Request& request) {
  Value::List taken;
  const Value ids = ParseJson(request.data["messageIds"].ToText());
  for (const Value& id : ids.Items()) {
    Value found = request.tables.First("DELETE FROM mail WHERE id = ? AND user = ? RETURNING id",
                                       {id.ToText(), request.userId});
    if (!found.IsNone()) taken.push_back(id);
  }
  return ValueMap{{"successIds", taken}, {"messages", AllOf(request)}};
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM mail WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "mail",
      // Games remember the ids of what they have paid, so none may come back.
      .tables = {R"(CREATE TABLE mail (id INTEGER PRIMARY KEY AUTOINCREMENT, user TEXT, json TEXT);
                    CREATE INDEX mail_of_user ON mail (user))"},
      .functions = {{"LIST_MESSAGES", ListMessages}, {"claimMessages", ClaimMessages}},
      .forget = Forget,
  };
}

void Send(const Request& request, const std::string& userId, const InGameMessage& mail) {
  Value message = ToValue(mail);
  message["Type"] = static_cast<int>(mail.Type);
  request.tables.Run("INSERT INTO mail (user, json) VALUES (?, ?)", {userId, WriteJson(message)});
}

}  // namespace Mail
