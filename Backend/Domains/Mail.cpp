#include "Backend/Domains/Mail.h"

#include <algorithm>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Claims.h"
#include "Backend/Domains/Friends/LivesBetweenFriends.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace Mail {
namespace {

constexpr int FirstLevelOfGifts = 15;

Value AllOf(const Request& request, const std::string& userId) {
  Value::List messages;
  for (const Database::Row& row :
       request.tables.Run("SELECT id, json FROM mail WHERE user = ? ORDER BY id", {userId})) {
    Value message = ParseJson(row[1].ToText());
    message["Id"] = row[0].ToText();
    messages.push_back(std::move(message));
  }
  return messages;
}

InGameMessageType TypeOf(const Value& message) {
  return static_cast<InGameMessageType>(message["Type"].ToInt(-1));
}

/// The mail that the player sees. Lists only the oldest `MostLives` of friends' lives, so that
/// listed mail stays listed until it is claimed.
Value ListedFor(const Request& request) {
  Value messages = AllOf(request, request.userId);
  int lives = 0;
  std::erase_if(messages.Items(), [&](const Value& message) {
    InGameMessageType type = TypeOf(message);
    bool isOfFriend =
        type == InGameMessageType::SendLife || type == InGameMessageType::ReplySendLife;
    return isOfFriend && ++lives > MostLives;
  });
  return messages;
}

Value ListMessages(const Request& request) { return ValueMap{{"messages", ListedFor(request)}}; }

/// Leaves out what another device has taken.
Value ClaimMessages(const Request& request) {
  Value::List taken;
  const Value ids = ParseJson(request.data["messageIds"].ToText());
  for (const Value& id : ids.Items()) {
    Value found = request.tables.First("DELETE FROM mail WHERE id = ? AND user = ? RETURNING json",
                                       {id.ToText(), request.userId});
    if (found.IsNone()) {
      if (Claims::IsRepeated(request, "mail", id)) taken.push_back(id);
      continue;
    }
    Claims::Note(request, "mail", id);
    taken.push_back(id);
    const Value message = ParseJson(found.ToText());
    const std::string from = message["From"].ToText();
    if (TypeOf(message) == InGameMessageType::SendLife && !from.empty())
      LivesBetweenFriends::Take(request, from);
  }
  return ValueMap{{"successIds", taken}, {"messages", ListedFor(request)}};
}

// The makers' mail.

InGameMessage Written(const Value& description) {
  auto mail = ToRecord<InGameMessage>(description, "mail of the makers");
  // The makers write it as a map.
  Value& rewards = mail.Payload["RewardMap"];
  if (rewards.IsMap()) rewards = WriteJson(rewards);
  if (rewards.IsNone()) mail.Payload.Entries().Remove("RewardMap");
  return mail;
}

void Check(const Value& description) {
  ContentCheck& check = *ContentCheck::Running();
  const InGameMessage mail = Written(description);
  check.Expect("text", description["Title"]);
  check.Expect("text", description["SubTitle"]);
  check.Expect("bundle", mail.Payload["BundleId"]);
  const Value& payload = description["Payload"];
  check.Read("prize", payload["RewardMap"]);
  if (payload.IsMap() && payload["BundleId"].IsNone() && payload["RewardMap"].IsNone())
    check.Complain(payload, "this mail brings nothing");
}

const ContentUse aGift("makersMail", Check);
const ContentRule allMails("Mails", [](ContentCheck& check) {
  const Value all = Shipped::Read("Data", "MakersMail");
  for (const auto& [name, mail] : all.Entries()) check.Read("makersMail", mail);
});

/// Sends each gift once.
void SendGift(const Request& request, const std::string& name, const Value& description) {
  const Value isNew = request.tables.First(
      "INSERT OR IGNORE INTO gifts VALUES (?, ?) RETURNING user", {request.userId, name});
  if (!isNew.IsNone()) Send(request, request.userId, Written(description));
}

/// The request's data is the player's record.
void SendGifts(const Request& request) {
  if (request.data["maxLevelId"].ToInt() < FirstLevelOfGifts) return;
  const Value gifts = Shipped::Read("Data", "MakersMail");
  for (const auto& [name, mail] : gifts.Entries()) SendGift(request, name, mail);
  for (const CalendarRun& run : request.cloud.Schedule().Between(request.now, request.now)) {
    if (run.Family() == "makersMail") SendGift(request, run.Id(), run.Config());
  }
}

void SetUp(const Request& request) {
  const Value mails = request.data["mail"];
  for (const Value& mail : mails.Items()) Send(request, request.userId, Written(mail));
}

void ForgetLogin(const Request& request) {
  request.tables.Run(
      "UPDATE mail SET json = json_remove(json, '$.FacebookId') "
      "WHERE json_extract(json, '$.From') = ?",
      {request.userId});
  request.tables.Run(
      "UPDATE mail SET json = json_remove(json, '$.PlayerIconId') "
      "WHERE json_extract(json, '$.From') = ? AND json_extract(json, '$.PlayerIconId') = ?",
      {request.userId, Constants::PLAYER_ICON_FB});
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM mail WHERE user = ?", {request.userId});
  request.tables.Run("DELETE FROM gifts WHERE user = ?", {request.userId});
  // The lives that the player has given stay.
  request.tables.Run(
      "UPDATE mail SET json = json_remove(json, '$.From', '$.FacebookId', '$.PlayerIcon', "
      "'$.PlayerIconId', '$.PlayerName') WHERE json_extract(json, '$.From') = ?",
      {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "mail",
      // Ids are never reused, because games remember those that they have paid.
      .tables = {R"(CREATE TABLE mail (id INTEGER PRIMARY KEY AUTOINCREMENT, user TEXT, json TEXT);
                    CREATE INDEX mail_of_user ON mail (user))",
                 "CREATE TABLE gifts (user TEXT, name TEXT, PRIMARY KEY (user, name))"},
      .functions = {{"LIST_MESSAGES", ListMessages}, {"claimMessages", ClaimMessages}},
      .onSync = SendGifts,
      .setUp = SetUp,
      .forget = Forget,
      .forgetLogin = ForgetLogin,
  };
}

void Send(const Request& request, const std::string& userId, const InGameMessage& mail) {
  Value message = ToValue(mail);
  message["Type"] = static_cast<int>(mail.Type);
  // Ids are never used again, not even by new or restored tables.
  request.tables.Run(
      "INSERT INTO mail SELECT MAX(?, IFNULL(MAX(seq), 0) + 1), ?, ? FROM sqlite_sequence "
      "WHERE name = 'mail'",
      {request.now, userId, WriteJson(message)});
}

Value IdsFrom(const Request& request, const std::string& userId) {
  Value::List ids;
  const Value mails = AllOf(request, userId);
  for (const Value& mail : mails.Items()) {
    if (mail["From"] == request.userId) ids.push_back(mail["Id"]);
  }
  return ids;
}

int LivesFor(const Request& request) {
  constexpr InGameMessageType Lives[] = {
      InGameMessageType::SendLife, InGameMessageType::ReplySendLife, InGameMessageType::TeamLife};
  const Value mails = AllOf(request, request.userId);
  return static_cast<int>(std::ranges::count_if(mails.Items(), [&](const Value& mail) {
    return std::ranges::count(Lives, TypeOf(mail)) > 0;
  }));
}

}  // namespace Mail
