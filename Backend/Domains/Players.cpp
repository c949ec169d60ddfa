#include "Backend/Domains/Players.h"

#include <algorithm>
#include <utility>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Purchases.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/SocialNetwork/SocialNetwork.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Record/PlayerData.h"

namespace Players {
namespace {

constexpr const char* Coins = "HARD_CURRENCY";

const ContentRule newPlayer("New player", [](ContentCheck& check) {
  const Value record = Shipped::Read("Data", "NewPlayerRecord");
  ToRecord<PlayerData>(record);
  check.Expect("item", record["inventory"]);
});

void Store(const Request& request, const Value& record) {
  request.tables.Run("INSERT OR REPLACE INTO records VALUES (?, ?)",
                     {request.userId, WriteJson(record)});
}

Value GetPlayerData(const Request& request) { return RecordOf(request, request.userId); }

// One player's records, from several devices.

constexpr const char *Ledger = "Ledger", *Number = "Number", *Continued = "Continued",
                     *Device = "Device", *Owed = "Owed", *Offers = "GrantedOffers";
constexpr const char* Begun = "InstallTime";

/// Settles the install time when the first device asks. Otherwise each would fill in its own, and
/// the latest would count as that of a new account.
Value HandOut(const Request& request) {
  const Value stored = GetPlayerData(request);
  if (stored[Begun].ToLong() != 0 || stored[Ledger][Number].ToLong() != 0) return stored;
  Value record = stored;
  record[Begun] = request.now;
  Store(request, record);
  return record;
}

/// The number grows, and differs from those of other back ends, because players can switch between
/// them.
void Take(const Request& request, const Value& stored, Value& record) {
  record[Ledger][Continued] = record[Ledger][Number].ToLong();
  record[Ledger][Number] = std::max(stored[Ledger][Number].ToLong() + 1, request.now);
  Store(request, record);
}

/// A record may replace the stored one if it continues that. From the same device, it may also
/// continue what the stored one did, because the reply can get lost. Any other lacks what was done
/// on another device, or since a backup that this one has restored, and must have got further. The
/// record of a newer account always wins, because the older one was deleted.
bool MayReplace(const Value& stored, const Value& record) {
  std::int64_t begun = record[Begun].ToLong(), storedBegun = stored[Begun].ToLong();
  if (begun != storedBegun) return begun > storedBegun;
  const Value &sent = record[Ledger], &known = stored[Ledger];
  const std::string device = sent[Device].ToText();
  return sent[Number].ToLong() == known[Number].ToLong() ||
         (!device.empty() && device == known[Device].ToText() &&
          sent[Number].ToLong() >= known[Continued].ToLong()) ||
         record["maxLevelId"].ToInt() > stored["maxLevelId"].ToInt();
}

bool IsPaid(const Value& record, const std::string& purchase) {
  return !record[Ledger]["Paid"]["Purchases"][purchase].IsNone();
}

bool IsOwed(const Value& record, const std::string& purchase) {
  return !record[Ledger][Owed][purchase].IsNone();
}

/// Carries over the purchases with real money of `going`, the record that is dropped: `staying`
/// gets their offers, and owes them to the player until the game has granted them. The tables know
/// what was bought, the records what was granted.
void KeepPurchases(const Request& request, const Value& going, Value& staying) {
  const Value& kept = staying;
  const bool isSameAccount = going[Begun].ToLong() == kept[Begun].ToLong();
  ValueMap owed;
  for (const auto& [purchase, product] : Purchases::Of(request)) {
    bool isGoing = isSameAccount && (IsPaid(going, purchase) || IsOwed(going, purchase));
    if (!IsPaid(kept, purchase) && (isGoing || IsOwed(kept, purchase))) owed[purchase] = product;
  }
  for (const auto& [purchase, offer] : going[Ledger][Offers].Entries()) {
    if (owed.Find(purchase)) staying[Ledger][Offers][purchase] = offer;
  }
  if (owed != kept[Ledger][Owed].Entries()) staying[Ledger][Owed] = std::move(owed);
}

/// Whether the player has ended their login to the social network. A record that only lacks it may
/// come from a device that has not heard of it.
bool HasEndedLogin(const Request& request, const Value& stored, const Value& record) {
  const std::string former = stored["FacebookId"].ToText();
  if (former.empty() || record["FacebookId"] == former) return false;
  const auto logins = request.cloud.Users().Describe(request.userId).Providers;
  const auto login = logins.find(FACEBOOK_PROVIDER_ID);
  return login == logins.end() || login->second != former;
}

Value DataSync(const Request& request) {
  Value record = ParseJson(request.data["PLAYER_DATA"].ToText());
  if (!record.IsMap()) throw Refusal{StatusCode::InvalidArgument};
  Value stored = GetPlayerData(request);
  if (!MayReplace(stored, record)) {
    KeepPurchases(request, record, stored);
    Store(request, stored);
    // After a restored backup, the device takes its own newer record like that of another one. The
    // table still names it, because this can also be an old request that has arrived late.
    if (std::as_const(stored)[Ledger][Device] == record[Ledger][Device])
      stored[Ledger][Device] = "";
    return stored;
  }
  KeepPurchases(request, stored, record);
  Take(request, stored, record);
  if (HasEndedLogin(request, stored, record)) request.cloud.Tell(&Domain::forgetLogin, request);
  request.cloud.Tell(&Domain::onSync, request.With(record));
  return record;
}

/// When the user last signed in, and when they were last seen.
std::pair<std::int64_t, std::int64_t> VisitsOf(const Request& request, const std::string& userId) {
  if (auto neighbour = request.cloud.Village().Find(userId, request.now)) {
    std::int64_t lastSeen = neighbour->LastSeen(request.now);
    return {lastSeen, lastSeen};
  }
  auto users = request.tables.Run("SELECT last_login, last_seen FROM users WHERE id = ?", {userId});
  if (users.empty()) throw Refusal{StatusCode::NotFound};
  return {users[0][0].ToLong(), users[0][1].ToLong()};
}

/// `id` can also be one of the social network, as in lists of friends.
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
  // The player is about to choose between the account of a login and the device's.
  if (filter == "FacebookId")
    found["inventory"] = ValueMap{{Coins, record["inventory"][Coins].ToInt()}};
  return found;
}

Value SetTermsAccepted(const Request& request) {
  request.tables.Run("UPDATE users SET terms_accepted = ? WHERE id = ?",
                     {request.now, request.userId});
  return {};
}

/// The new record is stored at once, or the player's next device would bring the old one back.
Value ResetPlayerData(const Request& request) {
  const Value old = GetPlayerData(request);
  request.cloud.ForgetCaller(request);
  Value record = GetPlayerData(request);
  record[Begun] = std::max(old[Begun].ToLong() + 1, request.now);
  record[Ledger]["Notes"] = ValueMap();  // replaces the devices' notes
  Take(request, old, record);
  return record;
}

/// The player has seen the introductions of events that have run for a day or more.
void AddKnownEvents(const Request& request, Value& record) {
  const Value& known = request.data["knownEvents"];
  for (const CalendarRun& run : request.cloud.Schedule().Between(request.now, request.now)) {
    const Value& scenes = known[run.Family()];
    if (!scenes.IsNone() && request.now - run.start >= TimeSpan::Days(1).milliseconds)
      record["activeEvents"][run.Id()]["eventFtues"] = scenes;
  }
}

void SetUp(const Request& request) {
  Value record = request.data["record"];
  AddKnownEvents(request, record);
  if (const Value& days = request.data["daysSinceInstall"]; !days.IsNone())
    record[Begun] = request.now - TimeSpan::Days(days.ToReal()).milliseconds;
  Store(request, record);
}

/// Keeps the user, because the device is still signed in.
void Forget(const Request& request) {
  request.tables.Run("DELETE FROM records WHERE user = ?", {request.userId});
  request.cloud.Users().Unlink(request.userId, FACEBOOK_PROVIDER_ID);
}

}  // namespace

Domain Describe() {
  return {
      .name = "players",
      .tables = {"CREATE TABLE IF NOT EXISTS records (user TEXT PRIMARY KEY, json TEXT)"},
      .functions = {{"GET_PLAYER_DATA", HandOut},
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
