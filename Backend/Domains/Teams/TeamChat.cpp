#include "Backend/Domains/Teams/TeamChat.h"

#include <algorithm>
#include <limits>

#include <glib.h>

#include "Backend/Domains/Teams/Neighbours/Teammates.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamLives.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbour.h"
#include "Backend/Server/Arguments.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Characters.h"
#include "Scripts/App/Core/Constants.h"

namespace TeamChat {
namespace {

constexpr std::int64_t AnyTime = std::numeric_limits<std::int64_t>::max();

/// A part of the chat, without messages at its ends.
struct Page {
  std::int64_t after = 0, before = AnyTime;
  int count = TeamLimits::KeptMessages;
};

Value MessageIn(const Database::Row& row) {
  ValueMap message{{"messageId", row[0].ToText()},
                   {"timestampMillis", row[1]},
                   {"type", row[2]},
                   {"sender", ParseJson(row[3].ToText())},
                   {"text", row[4]},
                   {"payload", ParseJson(row[5].ToText())},
                   {"reportedBy", ValueMap()}};
  // The caller sees only their own report.
  if (!row[6].IsNone()) message["reportedBy"] = ValueMap{{row[7].ToText(), row[6]}};
  return message;
}

Value Read(const Request& request, const Team& team, const Page& page) {
  Value::List messages;
  for (const Database::Row& row : request.tables.Run(
           "SELECT id, team_messages.time, type, sender, text, payload, team_reports.time, "
           "team_reports.user FROM team_messages "
           "LEFT JOIN team_reports ON message = id AND team_reports.user = ? "
           "WHERE team = ? AND team_messages.time > ? AND team_messages.time < ? "
           "AND (listed_until = 0 OR listed_until > ?) "
           "ORDER BY team_messages.time DESC LIMIT ?",
           {request.userId, team.id, page.after, page.before, request.now, page.count}))
    messages.push_back(MessageIn(row));
  std::ranges::reverse(messages);
  return ValueMap{{"chatMessages", std::move(messages)},
                  {"lifeRequests", TeamLives::OpenRequests(request, team)}};
}

Value GetMessages(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  const Arguments arguments(request);
  auto count = arguments.NumberIfAny("count"), after = arguments.NumberIfAny("afterMillis");
  Page page{.after = after.value_or(0),
            .before = arguments.NumberIfAny("beforeMillis").value_or(AnyTime)};
  if (!after) {
    std::int64_t usual = TeamLimits::Read(request.tables).DefaultMessageCount;
    page.count = static_cast<int>(std::clamp<std::int64_t>(count.value_or(usual), 0, page.count));
  }
  return Read(request, team, page);
}

/// Counts characters as the game's text field does: accents and joined emoji are part of one.
std::int64_t LengthOf(const std::string& text) {
  if (!g_utf8_validate(text.data(), static_cast<gssize>(text.size()), nullptr))
    throw Refusal{StatusCode::InvalidArgument};
  return std::ssize(CharactersOf(text));
}

Value SendMessage(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  std::string text = Arguments(request).Text("text");
  if (text.empty() || LengthOf(text) > TeamLimits::Read(request.tables).ChatMessageCharacterLimit)
    throw Refusal{StatusCode::InvalidArgument};
  Add(request, team.id, {.type = "USER_CHAT", .userId = request.userId, .text = text});
  Teammates::OnMessage(request, team, text);
  return Newest(request, team);
}

Value ReportMessage(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  Value message = request.tables.First("SELECT id FROM team_messages WHERE id = ? AND team = ?",
                                       {Arguments(request).Text("messageId"), team.id});
  if (message.IsNone()) throw Refusal{StatusCode::NotFound};
  request.tables.Run("INSERT OR IGNORE INTO team_reports VALUES (?, ?, ?)",
                     {message, request.userId, request.now});
  return Newest(request, team);
}

void DropOldest(const Request& request, const std::string& teamId) {
  request.tables.Run(
      "DELETE FROM team_messages WHERE team = ?1 AND time <= (SELECT time FROM team_messages "
      "WHERE team = ?1 ORDER BY time DESC LIMIT 1 OFFSET ?2)",
      {teamId, TeamLimits::KeptMessages});
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamGetMessages", GetMessages},
          {"teamSendMessage", SendMessage},
          {"teamReportMessage", ReportMessage}};
}

void Add(const Request& request, const std::string& teamId, const Message& message) {
  request.tables.Run(
      "INSERT INTO team_messages (team, time, type, user, sender, text, payload, listed_until) "
      "VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
      {teamId, TeamTables::NextTime(request, teamId), message.type, message.userId,
       WriteJson(message.userId.empty() ? ValueMap()
                                        : TeamReplies::Sender(request, message.userId)),
       message.text, WriteJson(message.payload), message.listedUntil});
  DropOldest(request, teamId);
}

void AddChange(const Request& request, const std::string& teamId, const char* type,
               const std::string& userId, const std::string& by) {
  Message message{.type = type, .userId = userId, .text = ""};
  if (!by.empty()) {
    const Value sender = TeamReplies::Sender(request, by);
    message.payload["requestingUser"] = ValueMap{{"id", by}, {"playerName", sender["playerName"]}};
  }
  Add(request, teamId, message);
}

void Forget(const Request& request) {
  request.tables.Run(
      "DELETE FROM team_messages WHERE (user = ?1 AND type != 'PLAYER_LEFT') "
      "OR json_extract(payload, '$.requestingUser.id') = ?1",
      {request.userId});
  request.tables.Run("UPDATE team_messages SET user = '', sender = '{}' WHERE user = ?",
                     {request.userId});
}

void ForgetLogin(const Request& request) {
  request.tables.Run(
      "UPDATE team_messages SET sender = json_remove(sender, '$.facebookId') WHERE user = ?",
      {request.userId});
  request.tables.Run(
      "UPDATE team_messages SET sender = json_remove(sender, '$.playerIconId') "
      "WHERE user = ? AND json_extract(sender, '$.playerIconId') = ?",
      {request.userId, Constants::PLAYER_ICON_FB});
}

Value Newest(const Request& request, const Team& team) {
  if (request.userId.starts_with(Neighbour::IdPrefix)) return {};  // neighbours read no reply
  return Read(request, team, {.count = TeamLimits::Read(request.tables).DefaultMessageCount});
}

}  // namespace TeamChat
