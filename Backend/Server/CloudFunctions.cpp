#include "Backend/Server/CloudFunctions.h"

#include "Backend/Server/Database.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr int KeptClientErrors = 1000;
constexpr const char* Coins = "HARD_CURRENCY";

/// Ends a function with a status of its own.
struct Refusal {
  StatusCode status;
};

/// A file of `Content/Data`; an empty map without one.
Value Shipped(const char* key) {
  auto file = ContentFiles::Read("Data", key);
  return file ? file->ParseJson() : Value(ValueMap());
}

/// What players may see of each other.
Value ProfileIn(const Value& record) {
  Value profile = ValueMap();
  for (const char* member : {"playerName", "playerRank", "playerIcon", "playerIconId", "FacebookId",
                             "playerLanguage", "maxLevelId", "PremiumBakingPassExpirationTimeMs"}) {
    if (!record[member].IsNone()) profile[member] = record[member];
  }
  return profile;
}

}  // namespace

FunctionReply CloudFunctions::Answer(const FunctionCall& call, const std::string& token) {
  static const std::map<std::string, Value (CloudFunctions::*)(const Request&)> functions{
      {"GET_PLAYER_DATA", &CloudFunctions::GetPlayerData},
      {"dataSync", &CloudFunctions::DataSync},
      {"findPlayerData", &CloudFunctions::FindPlayerData},
      {"turboStart", &CloudFunctions::TurboStart},
      {"validateReceipt", &CloudFunctions::ValidateReceipt},
      {"SET_TOS_ACCEPTED", &CloudFunctions::SetTermsAccepted},
      {"CLIENT_ERROR", &CloudFunctions::KeepClientErrors},
  };
  if (call.Name == "GET_SERVER_TIME")
    return {StatusCode::Ok, ValueMap{{"serverTime", Clock::Utc()}}};
  auto function = functions.find(call.Name);
  if (function == functions.end()) return {StatusCode::Unimplemented};
  std::string userId = _accounts.UserOfToken(token);
  if (userId.empty()) return {StatusCode::Unauthenticated};
  try {
    _database.Run("UPDATE users SET last_seen = ? WHERE id = ?", {Clock::Utc(), userId});
    return {StatusCode::Ok, (this->*function->second)({userId, call.Data})};
  } catch (const Refusal& refusal) {
    return {refusal.status};
  } catch (const std::exception& error) {
    Log::Exception("back end, " + call.Name, error);
    return {StatusCode::Internal};
  }
}

// Players' records.

Value CloudFunctions::RecordOf(const std::string& userId) {
  Value stored = _database.First("SELECT json FROM records WHERE user = ?", {userId});
  return stored.IsNone() ? Shipped("NewPlayerRecord") : ParseJson(stored.ToText());
}

void CloudFunctions::SetUpPlayer(const std::string& userId, const Value& description) {
  DataSync({userId, ValueMap{{"PLAYER_DATA", WriteJson(description["record"])}}});
}

Value CloudFunctions::GetPlayerData(const Request& request) { return RecordOf(request.userId); }

Value CloudFunctions::DataSync(const Request& request) {
  const Value& json = request.data["PLAYER_DATA"];
  Value record = ParseJson(json.ToText());
  if (!record.IsMap()) throw Refusal{StatusCode::InvalidArgument};
  _database.Run("INSERT OR REPLACE INTO records VALUES (?, ?)", {request.userId, json});
  return record;
}

/// Anybody may ask, so the reply is never the whole record.
Value CloudFunctions::FindPlayerData(const Request& request) {
  std::string filter = request.data["filterBy"].ToText(), userId = request.data["value"].ToText();
  if (filter == "FacebookId")
    userId = _accounts.OwnerOf(FACEBOOK_PROVIDER_ID, userId);
  else if (filter != "id")
    throw Refusal{StatusCode::InvalidArgument};
  auto users = _database.Run("SELECT last_login, last_seen FROM users WHERE id = ?", {userId});
  if (users.empty()) throw Refusal{StatusCode::NotFound};
  const Value record = RecordOf(userId);
  Value found = ProfileIn(record);
  found["lastLoginTime"] = users[0][0].ToLong();
  found["lastSeen"] = users[0][1].ToLong();
  // Who looks for the account of a login is about to choose between it and the device's.
  if (filter == "FacebookId")
    found["inventory"] = ValueMap{{Coins, record["inventory"][Coins].ToInt()}};
  return found;
}

// The start-up record.

Value CloudFunctions::StartupRecord() {
  Value shipped = Shipped("TurboStart");
  Value stored = _database.First("SELECT json FROM documents WHERE name = 'start' AND seed = ?",
                                 {WriteJson(shipped)});
  if (!stored.IsNone()) return ParseJson(stored.ToText());
  SetStartupRecord(shipped);
  return shipped;
}

void CloudFunctions::SetStartupRecord(const Value& record) {
  _database.Run("INSERT OR REPLACE INTO documents VALUES ('start', ?, ?)",
                {WriteJson(Shipped("TurboStart")), WriteJson(record)});
}

/// Always whole, whatever hashes the game has: there is no line to spare.
Value CloudFunctions::TurboStart(const Request&) {
  Value record = StartupRecord();
  // Unless the makers say otherwise, the levels that come with the game are the current ones.
  auto levels = ContentFiles::Read("Levels", "LevelHashes");
  if (levels && record["levelHashes"].IsNone()) {
    record["levelHashes"] = levels->bytes;
    // Devices cache the record anew only when one of its hashes changes.
    if (Value* hash = record.Entries().Find("gameDataHash"))
      *hash = hash->ToText() + "+" + std::to_string(std::hash<std::string>()(levels->bytes));
  }
  if (!_playerCountry.empty()) record["playerCountry"] = _playerCountry;
  return record;
}

// What the game tells.

/// A receipt is the JSON of a "transactionId" and a "productId"; each transaction is valid once.
Value CloudFunctions::ValidateReceipt(const Request& request) {
  const Value receipt = ParseJson(request.data["receipt"].ToText());
  std::string transaction = receipt["transactionId"].ToText();
  std::string product = receipt["productId"].ToText();
  if (transaction.empty() || product.empty()) return ValueMap{{"error", "CorruptReceipt"}};
  Value added = _database.First("INSERT OR IGNORE INTO purchases VALUES (?, ?, ?) RETURNING id",
                                {transaction, request.userId, product});
  return ValueMap{{added.IsNone() ? "invalidTransactions" : "validTransactions",
                   Value::MakeList({transaction})}};
}

Value CloudFunctions::SetTermsAccepted(const Request& request) {
  _database.Run("UPDATE users SET terms_accepted = ? WHERE id = ?", {Clock::Utc(), request.userId});
  return {};
}

Value CloudFunctions::KeepClientErrors(const Request& request) {
  for (const Value& error : request.data["ERRORS"].Items()) {
    _database.Run("INSERT INTO client_errors VALUES (?, ?, ?, ?)",
                  {request.userId, Clock::Utc(), error["MESSAGE"], error["CALLSTACK"]});
  }
  _database.Run(
      "DELETE FROM client_errors WHERE rowid <= (SELECT max(rowid) FROM client_errors) - ?",
      {KeptClientErrors});
  return {};
}
