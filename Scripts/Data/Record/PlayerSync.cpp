// Exchanges the player's record and the start-up data with the back end.

#include "Engine/App/Device.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/OldEquippedItems.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Services/Hosted/Patience.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/SubscriptionsManager.h"

namespace {

/// None if the reply is empty or cannot be converted; the latter is logged.
std::optional<PlayerData> RecordOf(const Value& reply) {
  if (reply.Entries().IsEmpty()) return std::nullopt;
  try {
    PlayerData record = DataConverter::ToObject<PlayerData>(reply);
    ReadOldEquippedItems(reply, record);
    return record;
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("Could not convert the player data: {0}", error.what()));
    return std::nullopt;
  }
}

constexpr const char *Ledger = "Ledger", *Notes = "Notes";

/// A reply may leave out these times. Without them, the account would count as another one, and the
/// last payment as long ago.
void KeepTimes(const PlayerData& sent, PlayerData& record) {
  if (record.InstallTime == 0) record.InstallTime = sent.InstallTime;
  if (record.lastMaxSpendUpdateTime == 0 && record.InstallTime == sent.InstallTime)
    record.lastMaxSpendUpdateTime = sent.lastMaxSpendUpdateTime;
}

/// Compares what only the game writes, at each level, quest and purchase. The record of another
/// device differs there, and so does that of an account that has begun again.
bool IsSameRecord(const PlayerData& sent, const PlayerData& record) {
  return record.InstallTime == sent.InstallTime && record.maxLevelId == sent.maxLevelId &&
         record.completedQuests == sent.completedQuests &&
         record.lastMaxSpendUpdateTime == sent.lastMaxSpendUpdateTime;
}

/// A back end may return only what it knows of a record. The game's own notes, such as what it has
/// paid, then stay as they were sent, but never with another record.
void KeepOwnNotes(const PlayerData& sent, const ValueMap& reply, PlayerData& record) {
  if (reply.Find(Ledger) || !IsSameRecord(sent, record)) return;
  record.Ledger = sent.Ledger;
  for (auto& [eventId, reached] : record.activeEvents) {
    if (auto known = sent.activeEvents.find(eventId); known != sent.activeEvents.end())
      reached.unneededSinceMs = known->second.unneededSinceMs;
  }
}

/// Whether the back end kept another device's record, because the player got further there.
bool IsOfAnotherDevice(const PlayerData& reply, const PlayerData& sent) {
  return reply.Ledger.Number != 0 && reply.Ledger.Device != sent.Ledger.Device;
}

/// What was `sent`, as the other device has returned it after a mere look into the game. Lives,
/// events and sales come with time, and introductions show themselves at any look. None if more has
/// changed.
std::optional<PlayerData> AfterLook(PlayerData sent, PlayerData reply) {
  reply.activeEvents.merge(std::map(sent.activeEvents));  // may have begun here since the look
  reply.ActiveSales.merge(std::map(sent.ActiveSales));
  for (const auto& [id, event] : reply.activeEvents) {
    PlayerEventData& known = sent.activeEvents.try_emplace(id, event).first->second;
    known.eventFtues = event.eventFtues;
    known.eventLives = event.eventLives;
    known.nextEventLifeMs = event.nextEventLifeMs;
    known.unneededSinceMs = event.unneededSinceMs;
  }
  sent.currentLives = reply.currentLives;
  sent.nextLifeMs = reply.nextLifeMs;
  sent.completedFtues = reply.completedFtues;
  sent.ActiveSales = reply.ActiveSales;
  sent.Ledger.Number = reply.Ledger.Number;
  reply.Ledger.Device = sent.Ledger.Device;
  return reply == sent ? std::optional(std::move(reply)) : std::nullopt;
}

/// Whether another device's record has replaced the one that was sent.
bool IsReplacedSince(const PlayerData& sent, const PlayerData& current) {
  return current.Ledger.Number != 0 && current.Ledger.Device != sent.Ledger.Device;
}

/// Whether `newest` has come since this sync was sent, and is at least as new as the reply. A reply
/// that names no device is this one's own newer record, and news only after a restored backup.
bool IsOvertaken(const PlayerData& sent, const PlayerData& reply, const PlayerData& newest) {
  return newest.Ledger.Number != sent.Ledger.Number &&
         (reply.Ledger.Device.empty() || reply.Ledger.Number <= newest.Ledger.Number);
}

/// Applies the changes from `sent` to `local` to `reply`, in maps entry by entry.
void KeepLocalChanges(const Value& sent, const Value& local, Value& reply) {
  if (local == sent) return;
  if (!sent.IsMap() || !local.IsMap() || !reply.IsMap()) {
    reply = local;
    return;
  }
  for (const auto& [name, value] : local.Entries()) {
    if (value != sent[name]) KeepLocalChanges(sent[name], value, reply[name]);
  }
  for (const auto& [name, value] : sent.Entries()) {
    if (!local.Entries().Find(name)) reply.Entries().Remove(name);
  }
}

/// The player's notes from `PlayerKeyValue` are sent inside the record.
std::string WriteWithNotes(const PlayerData& record, const Value& notes) {
  Value sent = ToValue(record);
  sent[Ledger][Notes] = notes;
  return WriteJson(sent);
}

}  // namespace

void PlayerPersistenceManager::LetGoOfRecord() {
  ++_recordGeneration;
  _isSyncToFollow = false;
  _sentData.reset();
  _furtherRecord.reset();
  StopClocks();
}

std::function<bool()> PlayerPersistenceManager::WatchRecord() {
  return [self = Ref<PlayerPersistenceManager>(this), generation = _recordGeneration] {
    return self && self->_recordGeneration == generation;
  };
}

void PlayerPersistenceManager::LoadFromBackend(Completion<bool> onLoaded) {
  PlayerTransactionManager::GetPlayerData(
      [this, isCurrent = WatchRecord(), onLoaded](const TransactionResult& result) {
        if (!isCurrent()) return onLoaded(false);
        if (!result.Success) {
          DebugLog::LogError("Failed to load player data from the back end: " + result.DataString);
        } else if (std::optional<::PlayerData> record = RecordOf(result.DataObject)) {
          PlayerSaveFile::SetAside(_userId);  // an existing file could not be read
          TakeNotes(result.DataObject);
          Replace(std::move(*record));
        } else {
          DebugLog::LogError("Empty backend player data for user " + _userId);
        }
        onLoaded(_hasPlayerData);
      });
}

void PlayerPersistenceManager::DataSync(Completion<bool> onComplete) {
  if (!_hasPlayerData) {
    DebugLog::LogError("Null player data, cannot sync");
    return onComplete(false);
  }
  // Another user has signed in: this record would overwrite theirs.
  if (!_userId.empty() && _userId != AuthManager::Instance().UserId()) return onComplete(false);
  if (IsRecordToBeReplaced()) return onComplete(false);
  if (GameManager::Instance()->IsOffline()) return onComplete(true);
  if (_isPaying) {
    _isSyncToFollowPayment = true;
    return onComplete(true);
  }
  if (PlayerTransactionManager::DataSyncOngoing()) {
    SyncAfterOngoing();
    return onComplete(true);
  }
  Send(onComplete);
}

void PlayerPersistenceManager::SendChanges() {
  if (!CanSave() || _isPaying || _userId != AuthManager::Instance().UserId()) return;
  bool hasChanged =
      _sentData != _playerData || _sentNotes != PlayerKeyValue::NotesForOtherDevices();
  if (GameManager::Instance()->IsOffline() || !hasChanged) return;
  // A sync that was to follow the last one would send the same again.
  if (!PlayerTransactionManager::DataSyncOngoing()) _isSyncToFollow = false;
  Send({});
}

void PlayerPersistenceManager::Send(Completion<bool> onComplete) {
  _playerData.Ledger.Device = Device::Id();
  _sentData = _playerData;
  _sentNotes = PlayerKeyValue::NotesForOtherDevices();
  onComplete = Patience::With(std::move(onComplete), false);  // a late reply still counts below
  PlayerTransactionManager::DataSync(
      WriteWithNotes(_playerData, _sentNotes), [this, isCurrent = WatchRecord(), sent = _playerData,
                                                onComplete](const TransactionResult& result) {
        bool isWanted = isCurrent();
        bool success = isWanted && result.Success && TakeSyncReply(sent, result.DataObject);
        if (isWanted && !success) {
          _sentData.reset();
          DebugLog::LogWarning("Failed to sync player data");
        }
        success = success && !IsRecordToBeReplaced();
        onComplete(success);
        Events::Raise(DataSyncCompleteEvent{.Success = success});
      });
}

void PlayerPersistenceManager::TakeNotes(const Value& reply) {
  PlayerKeyValue::TakeNotes(reply[Ledger][Notes]);
  _sentNotes = PlayerKeyValue::NotesForOtherDevices();
}

void PlayerPersistenceManager::SyncAfterOngoing() {
  if (std::exchange(_isSyncToFollow, true)) return;
  PlayerTransactionManager::AfterDataSync([this, isCurrent = WatchRecord()] {
    if (isCurrent() && std::exchange(_isSyncToFollow, false)) DataSync();
  });
}

bool PlayerPersistenceManager::TakeSyncReply(const ::PlayerData& sent, const ValueMap& reply) {
  if (reply.IsEmpty()) return true;
  std::optional<::PlayerData> record = RecordOf(reply);
  if (!record) return false;
  KeepTimes(sent, *record);
  KeepOwnNotes(sent, reply, *record);
  if (IsOvertaken(sent, *record, _furtherRecord ? *_furtherRecord : _playerData)) return true;
  // A look replaces nothing, so a level that runs here still counts.
  std::optional<::PlayerData> seen;
  if (!_isLoading && IsOfAnotherDevice(*record, sent)) seen = AfterLook(sent, *record);
  if (seen) {
    bool areNotesSent = !PlayerTransactionManager::DataSyncOngoing() &&
                        _sentNotes == PlayerKeyValue::NotesForOtherDevices();
    if (areNotesSent) TakeNotes(reply);  // otherwise, those of this device are newer
    record = seen;
  }
  if (IsOfAnotherDevice(*record, sent) || IsReplacedSince(sent, _playerData)) {
    TakeNotes(reply);
    ReplaceOnMap(std::move(*record));
    return true;
  }
  // The back end now prefers this device's record. The save file still has the other one.
  if (std::exchange(_furtherRecord, std::nullopt)) _savedData.reset();
  Merge(sent, std::move(*record));
  if (seen) _sentData.reset();  // the back end may lack what has begun here since
  return true;
}

void PlayerPersistenceManager::Merge(const ::PlayerData& sent, ::PlayerData record) {
  _sentData = record;
  // Lives and the time of the next one only make sense together.
  if (_playerData.currentLives != sent.currentLives) record.nextLifeMs = _playerData.nextLifeMs;
  // An earlier reply may have changed the number since, but the latest has the right one.
  _playerData.Ledger.Number = sent.Ledger.Number;
  Value local = ToValue(_playerData), merged = ToValue(record);
  KeepLocalChanges(ToValue(sent), local, merged);
  Replace(ToRecord<::PlayerData>(merged));
  if (merged != local) ReplayPlayerClocks();
  if (GameManager::Instance()->IsStartUpCompleted()) Events::Raise(PlayerDataLoadedEvent());
}

// The record of another device.

/// Waits until the player is back on the map. The save file gets the new record at once, in case
/// the game ends first.
void PlayerPersistenceManager::ReplaceOnMap(::PlayerData record) {
  // Purchases still to be granted come to this device, so it keeps their offers.
  record.Ledger.Offers.merge(std::map(_playerData.Ledger.Offers));
  _furtherRecord = std::move(record);
  Events::Raise(RecordToBeReplacedEvent());
  PlayerSaveFile::Write(_userId, *_furtherRecord);
  CommandQueueHelpers::CallOnMap([this, isCurrent = WatchRecord()] {
    if (isCurrent()) TakeFurtherRecord();
  });
}

/// This record can no longer be sent, so the back end cannot see to it.
void PlayerPersistenceManager::HandOnPurchase(const std::string& transactionId,
                                              const std::string& productId) {
  if (!_furtherRecord) return;
  PlayerLedger& further = _furtherRecord->Ledger;
  further.Owed[transactionId] = productId;
  const auto& offers = _playerData.Ledger.GrantedOffers;
  if (auto offer = offers.find(transactionId); offer != offers.end())
    further.GrantedOffers.insert(*offer);
  PlayerSaveFile::Write(_userId, *_furtherRecord);
}

/// For an account that has begun again, the game restarts with the record in the save file.
void PlayerPersistenceManager::TakeFurtherRecord() {
  if (!_furtherRecord) return;
  if (!_isLoading && _furtherRecord->InstallTime != _playerData.InstallTime) {
    if (!GameManager::Instance()->IsRestarting()) GameManager::Instance()->RestartApplication();
    return;
  }
  _sentData = _savedData = _furtherRecord;
  Replace(*std::exchange(_furtherRecord, std::nullopt));
  Events::Raise(RecordTakenOverEvent());
  if (_isLoading) return;  // `FinishLoading` does the rest
  ReplayPlayerClocks();
  Events::Raise(PlayerDataLoadedEvent());
  DataSync();  // the player may have got further still while this record waited
}

bool PlayerPersistenceManager::ParsePlayerDataReturn(const ValueMap& reply) {
  std::optional<::PlayerData> record = RecordOf(reply);
  if (!record) return false;
  LetGoOfRecord();
  Replace(std::move(*record));
  ReplayPlayerClocks();
  return true;
}

void PlayerPersistenceManager::Replace(::PlayerData record) {
  _playerData = std::move(record);
  _hasPlayerData = true;
  Events::Raise(PlayerLivesUpdatedEvent());
  Events::Raise(PlayerInventoryUpdatedEvent());
  SubscriptionsManager::Instance().IsSubscriptionActive =
      !_playerData.activeSubscriptionProduct.empty();
}

void PlayerPersistenceManager::LoadGameStartupData(Completion<bool> onComplete) {
  MetaGameModeUtils::RefreshMetaGameMode();
  std::shared_ptr<void> wait = StartupAnswer::Await();
  TurboStartData record = TurboStartData::Load().value_or(TurboStartData());
  if (record.IsValid()) std::exchange(onComplete, {})(true);
  PlayerTransactionManager::TurboStart(
      record.EconomyHash, record.GameDataHash, record.EventHash,
      [isCurrent = WatchRecord(), record, wait,
       onComplete](const TransactionResult& result) mutable {
        if (result.Success && isCurrent()) {
          record.Take(result.DataObject);
          record.SaveAsync();
        } else if (!record.IsValid()) {
          DebugLog::LogError("[TurboStart] TurboStart error: " + result.DataString);
        }
        onComplete(record.IsValid());
      });
}
