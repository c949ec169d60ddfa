#include "Tools/look/Life/Checks/AccountChecks.h"

#include <algorithm>
#include <utility>

#include "Backend/LocalBackend.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/App/Device.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// The back end has stored the record that the game has just sent.
struct RecordStoredEvent : GameEvent {};

namespace {

void HearOfStoredRecords() {
  constexpr const char* Listener = "simulated life";
  CloudFunctions& cloud = LocalBackend::Instance().Cloud();
  if (std::ranges::count(cloud.Domains(), Listener, &Domain::name) > 0) return;
  cloud.Add(
      {.name = Listener, .onSync = [](const Request&) { Events::Raise(RecordStoredEvent()); }});
}

bool HasAnotherDeviceGoneOn(const std::string& user) {
  std::optional<PlayerData> own = PlayerSaveFile::Read(user);
  const Value stored = ParseJson(LocalBackend::Instance()
                                     .Tables()
                                     .First("SELECT json FROM records WHERE user = ?", {user})
                                     .ToText())["Ledger"];
  const std::string device = stored["Device"].ToText();
  return own && stored["Number"].ToLong() != own->Ledger.Number && !device.empty() &&
         device != Device::Id();
}

}  // namespace

AccountChecks::~AccountChecks() {
  Events::RemoveListener(this, &AccountChecks::OnAdvertisement);
  Events::RemoveListener(this, &AccountChecks::OnStored);
  Events::RemoveListener(this, &AccountChecks::OnSync);
  Events::RemoveListener(this, &AccountChecks::OnTakenOver);
}

void AccountChecks::Listen() {
  _device = Files::Folder();
  HearOfStoredRecords();
  Events::AddListener(this, &AccountChecks::OnAdvertisement);
  Events::AddListener(this, &AccountChecks::OnStored);
  Events::AddListener(this, &AccountChecks::OnSync);
  Events::AddListener(this, &AccountChecks::OnTakenOver);
}

/// After a time with another account, the player may own anything, but has lost no progress.
Checks& AccountChecks::Current() {
  if (GameManager::Exists() && AuthManager::Instance().IsAuthenticated()) {
    const std::string& user = AuthManager::Instance().UserId();
    if (std::exchange(_user, user) != user) {
      _isBehind = false;
      Find().NoteGap();
    }
  }
  return Find();
}

Checks& AccountChecks::Find() {
  auto [place, isNew] = _checks.try_emplace({_device, _user});
  if (isNew && _synced.contains(_user)) place->second = TakeOver();
  return place->second;
}

Checks AccountChecks::TakeOver() {
  _isBehind = false;
  Checks checks = _synced[_user];
  checks.GoOnFromAnyMoment();
  return checks;
}

std::vector<GameRecords::Record> AccountChecks::TakeRecords() {
  Read();
  return std::exchange(_records, {});
}

void AccountChecks::NoteOtherBackend() {
  Current().NoteOtherBackend();
  _synced[_user].NoteOtherBackend();
}

Checks::Problems AccountChecks::TakeLosses() { return std::exchange(_losses, {}); }

void AccountChecks::Read() {
  for (GameRecords::Record& record : _log.TakeNew()) {
    Hear(record);
    _records.push_back(std::move(record));
  }
}

/// What was on its way when the account changed is still paid to the one before.
void AccountChecks::Hear(const GameRecords::Record& record) {
  Checks& current = Current();
  std::string payee = record.says["gs_user_id"].ToText();
  if (payee.empty()) payee = _user;
  _synced[payee].Hear(record);
  if (payee == _user) {
    current.Hear(record);
    _stored.Hear(record);
  } else if (auto left = _checks.find({_device, payee}); left != _checks.end()) {
    left->second.Hear(record);
  }
}

/// The game does not record which items an advertisement pays.
void AccountChecks::OnAdvertisement(const AdsManagerUpdateEvent& event) {
  if (event.AdStatus != AdsManagerUpdateEvent::Status::REWARDED) return;
  Read();
  ValueMap says{{"bundle_name", "an advertisement"}};
  for (const auto& [item, amount] : event.rewardMap) says[item] = amount;
  Hear({.event = "item_received", .says = std::move(says)});
}

void AccountChecks::GoOn(bool wasCutOff) {
  Read();
  if (!wasCutOff) _synced[_user] = Find();
  Listen();
  _isBehind = HasAnotherDeviceGoneOn(_user);
}

/// What the player does before the reply comes is not part of the stored record.
void AccountChecks::OnStored(const RecordStoredEvent&) { _stored = Current(); }

void AccountChecks::OnSync(const DataSyncCompleteEvent& event) {
  if (!event.Success) return;
  Read();
  int levels = ThePlayer().HighestCompletedLevelId();
  bool isFurther = levels > _synced[_user].LastProgress().levels;
  if (std::exchange(_isBehind, false) && !isFurther)
    _losses.push_back("What the player has done on the other device is gone");
  _synced[_user] = _stored;
}

void AccountChecks::OnTakenOver(const RecordTakenOverEvent&) {
  Read();
  Current() = _stored = TakeOver();
}
