// Loading and saving the player's record.

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Core/StoredTime.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(PlayerPersistenceManager)

using PlayerKeyValue::Key;

namespace {

bool IsSignedIn() { return GameManager::Exists() && AuthManager::Instance().IsAuthenticated(); }

/// A deleted account begins again as the same user, on all devices. Each then drops what it kept
/// for the old account, except the notes that came with the record.
void ForgetDeletedAccount(const PlayerData& record, const std::string& userId) {
  const std::string key = "AccountBegun" + userId, begun = ToText(record.InstallTime);
  const std::string known = PlayerKeyValue::GetStringValue(key, begun);
  if (known != begun) {
    const Value notes = PlayerKeyValue::NotesForOtherDevices();
    PlayerKeyValue::ResetUser();
    PlayerKeyValue::TakeNotes(notes);
    Events::Raise(ResetPlayerEvent());
  }
  PlayerKeyValue::SetStringValue(key, begun);
}

/// Waits first, since another sync may leave nothing to send.
Task<> SendWhatWasDoneOffline() {
  co_await NextFrame();
  co_await Until(
      [] { return !StartupAnswer::IsAwaited() && !PlayerTransactionManager::DataSyncOngoing(); });
  ThePlayer().SendChanges();
}

void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline && PlayerPersistenceManager::Exists())
    ThePlayer().StartRoutine(SendWhatWasDoneOffline);
}

}  // namespace

void PlayerPersistenceManager::OnCreated() {
  Events::AddListener(this, &PlayerPersistenceManager::OnApplicationRestart);
  Events::AddListener(this, &PlayerPersistenceManager::OnAppEvent);
  Events::AddListener(this, &PlayerPersistenceManager::OnResetPlayer);
  Events::AddListener(&OnNetworkStatusChanged);
}

void PlayerPersistenceManager::OnDestroyed() {
  LetGoOfRecord();
  SceneSingleton::OnDestroyed();
}

void PlayerPersistenceManager::OnApplicationRestart(const ApplicationRestartEvent&) {
  SavePlayerData();
}

void PlayerPersistenceManager::OnAppEvent(const AppEvent& event) {
  using enum AppEvent::Type;
  if (event.EventType == Open && _hasPlayerData) {
    ReplayPlayerClocks();
    DataSync();  // the player may have used another device meanwhile
  }
  if (event.EventType == Close || event.EventType == Terminated) {
    SavePreferences();
    SendChanges();
  }
}

void PlayerPersistenceManager::OnResetPlayer(const ResetPlayerEvent&) {
  LetGoOfRecord();
  PlayerSaveFile::RemoveSetAside(_userId);
}

bool PlayerPersistenceManager::IsLoadedFor(const char* access) const {
  if (!_hasPlayerData) DebugLog::LogWarning(Format("{0} before player data init", access));
  return _hasPlayerData;
}

// Loading.

void PlayerPersistenceManager::Init(const std::string& userId, Completion<bool> onComplete) {
  LetGoOfRecord();
  _userId = userId;
  _playerSessionData = {};
  ResetLastPlayedLevelInfo();
  _isLoading = true;
  Load([this, isCurrent = WatchRecord(), onComplete](bool isLoaded) {
    if (isCurrent()) _isLoading = false;
    onComplete(isLoaded && isCurrent());
    if (isLoaded && isCurrent()) FinishLoading();
  });
}

void PlayerPersistenceManager::Load(Completion<bool> onLoaded) {
  _savedData = PlayerSaveFile::Read(_userId);
  _hasPlayerData = _savedData.has_value();
  _playerData = _savedData.value_or(::PlayerData());
  if (_hasPlayerData) {
    Events::Raise(LoadPlayerSaveDataEvent());
    DataSync([onLoaded](bool) { onLoaded(true); });  // if the sync fails, the file is enough
  } else if (GameManager::Instance()->IsOffline()) {
    DebugLog::LogError("Cannot load saved player data in offline mode");
    onLoaded(false);
  } else {
    LoadFromBackend(onLoaded);
  }
}

void PlayerPersistenceManager::FinishLoading() {
  FillInInstallTime();
  ForgetDeletedAccount(_playerData, _userId);
  DecayMaxSpend();
  FillInAvatar();
  FillInRegionContentVariant();
  Events::Raise(PlayerDataLoadedEvent());
  ReplayPlayerClocks();
  UnseenPrizes::ShowLeft();
}

void PlayerPersistenceManager::FillInInstallTime() {
  std::int64_t& installTime = _playerData.InstallTime;
  if (installTime == 0)
    installTime = StoredTime::Read(PlayerKeyValue::GetStringValue(Key::InstallTime)).value_or(0);
  UserPropertiesManager::SetUserProperty("custom_first_time_open", ToText(installTime / 1000));
}

void PlayerPersistenceManager::FillInAvatar() {
  if (_playerData.playerIcon < 0 || _playerData.playerIcon >= Constants::PLAYER_ICON_COUNT)
    _playerData.playerIcon =
        RandomNumberManager::Instance().Range(0, Constants::PLAYER_ICON_COUNT, false);
}

void PlayerPersistenceManager::FillInRegionContentVariant() {
  bool hasSeenMap = IsFtueCompleted("FTUE_Map_Intro") || IsFtueCompleted("FTUE_Map_Intro_B");
  if (!hasSeenMap && !_playerData.RegionContentVariant)
    _playerData.RegionContentVariant = ExperimentManager::Instance().RegionUIContentExperiments();
}

// Saving.

/// Saving would bring back a record that is about to be replaced.
bool PlayerPersistenceManager::CanSave() const {
  return _hasPlayerData && IsSignedIn() && !IsRecordToBeReplaced();
}

void PlayerPersistenceManager::LateTick() {
  if (!CanSave() || _savedData == _playerData) return;
  _savedData = _playerData;
  PlayerSaveFile::WriteLater(_userId, _playerData);
}

bool PlayerPersistenceManager::SavePlayerData() {
  if (!CanSave() || _isPaying) return false;
  _savedData = _playerData;
  return PlayerSaveFile::Write(_userId, _playerData);
}

void PlayerPersistenceManager::SavePreferences() {
  if (!IsSignedIn()) return;
  PlayerKeyValue::SetStringValue(Key::LastPlayedUserId, _userId);
  PlayerKeyValue::SetBoolValue(Key::LastPlayedOffline, GameManager::Instance()->IsOffline());
  PlayerKeyValue::Save();
}
