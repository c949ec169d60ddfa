#include "Backend/Domains/Players.h"

#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/SocialNetwork/SocialNetwork.h"
#include "Engine/Data/Json.h"

namespace Players {
namespace {

constexpr const char* Coins = "HARD_CURRENCY";

void Store(const Request& request, const Value& record) {
  request.tables.Run("INSERT OR REPLACE INTO records VALUES (?, ?)",
                     {request.userId, WriteJson(record)});
}

Value GetPlayerData(const Request& request) { return RecordOf(request, request.userId); }

Value DataSync(const Request& request) {
  Value record = ParseJson(request.data["PLAYER_DATA"].ToText());
  if (!record.IsMap()) throw Refusal{StatusCode::InvalidArgument};
  Store(request, record);
  request.cloud.Tell(&Domain::onSync, request.With(record));
  return record;
}

/// When somebody last signed in, and when he was last seen.
std::pair<std::int64_t, std::int64_t> VisitsOf(const Request& request, const std::string& userId) {
  if (auto neighbour = request.cloud.Village().Find(userId, request.now)) {
    std::int64_t lastSeen = neighbour->LastSeen(request.now);
    return {lastSeen, lastSeen};
  }
  auto users = request.tables.Run("SELECT last_login, last_seen FROM users WHERE id = ?", {userId});
  if (users.empty()) throw Refusal{StatusCode::NotFound};
  return {users[0][0].ToLong(), users[0][1].ToLong()};
}

/// Lists of friends name some by their ids at the social network.
std::string UserBehind(const Request& request, const std::string& id) {
  std::string owner = request.cloud.Users().OwnerOf(FACEBOOK_PROVIDER_ID, id);
  if (owner.empty()) owner = request.cloud.Network().Describe(id).userId;
  return owner.empty() ? id : owner;
}

/// Anybody may ask, so the reply is never the whole record.
Value FindPlayerData(const Request& request) {
  std::string filter = request.data["filterBy"].ToText(), userId = request.data["value"].ToText();
  if (filter == "FacebookId")
    userId = request.cloud.Users().OwnerOf(FACEBOOK_PROVIDER_ID, userId);
  else if (filter == "id")
    userId = UserBehind(request, userId);
  else
    throw Refusal{StatusCode::InvalidArgument};
  auto [lastLogin, lastSeen] = VisitsOf(request, userId);
  const Value record = RecordOf(request, userId);
  Value found = ProfileIn(record);
  found["lastLoginTime"] = lastLogin;
  found["lastSeen"] = lastSeen;
  // Who looks for the account of a login is about to choose between it and the device's.
  if (filter == "FacebookId")
    found["inventory"] = ValueMap{{Coins, record["inventory"][Coins].ToInt()}};
  return found;
}

Value SetTermsAccepted(const Request& request) {
  request.tables.Run("UPDATE users SET terms_accepted = ? WHERE id = ?",
                     {request.now, request.userId});
  return {};
}

Value ResetPlayerData(const Request& request) {
  request.cloud.ForgetCaller(request);
  return GetPlayerData(request);
}

void SetUp(const Request& request) { Store(request, request.data["record"]); }

/// The user stays, for the device is still signed in as him.
void Forget(const Request& request) {
  request.tables.Run("DELETE FROM records WHERE user = ?", {request.userId});
  request.cloud.Users().Unlink(request.userId, FACEBOOK_PROVIDER_ID);
}

}  // namespace

Domain Describe() {
  return {
      .name = "players",
      .tables = {"CREATE TABLE IF NOT EXISTS records (user TEXT PRIMARY KEY, json TEXT)"},
      .functions = {{"GET_PLAYER_DATA", GetPlayerData},
                    {"dataSync", DataSync},
                    {"findPlayerData", FindPlayerData},
                    {"SET_TOS_ACCEPTED", SetTermsAccepted},
                    {"RESET_PLAYER_DATA", ResetPlayerData}},
      .lookUps = {"findPlayerData"},
      .setUp = SetUp,
      .forget = Forget,
  };
}

Value RecordOf(const Request& request, const std::string& userId) {
  if (auto neighbour = request.cloud.Village().Find(userId, request.now))
    return neighbour->Record(request.now);
  Value stored = request.tables.First("SELECT json FROM records WHERE user = ?", {userId});
  return stored.IsNone() ? Shipped::Read("Data", "NewPlayerRecord") : ParseJson(stored.ToText());
}

Value ProfileIn(const Value& record) {
  Value profile = ValueMap();
  for (const char* member : {"playerName", "playerRank", "playerIcon", "playerIconId", "FacebookId",
                             "playerLanguage", "maxLevelId", "PremiumBakingPassExpirationTimeMs"}) {
    if (!record[member].IsNone()) profile[member] = record[member];
  }
  return profile;
}

}  // namespace Players
