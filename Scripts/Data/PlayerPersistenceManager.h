#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Events.h"
#include "Scripts/App/Singletons.h"
#include "Scripts/Board/Model/LevelInfo.h"
#include "Scripts/Data/PlayerData.h"

/// The player's record has been loaded, or replaced.
struct PlayerDataLoadedEvent : GameEvent {};
struct PlayerLivesUpdatedEvent : GameEvent {};
struct PlayerInventoryUpdatedEvent : GameEvent {};

/// Owns the player's record: progress, lives and belongings, kept on the device and at the back
/// end.
class PlayerPersistenceManager : public SceneSingleton<PlayerPersistenceManager> {
  FIELDS(SceneSingleton<PlayerPersistenceManager>)

 public:
  /// Loads the record of the signed-in player.
  void Init(const std::string& userId, const std::function<void(bool)>& onComplete);
  ::PlayerData& PlayerData() { return _playerData; }
  ::PlayerSessionData& PlayerSessionData() { return _playerSessionData; }
  void SavePlayerData() {}

  bool AllLevelsCompleted() const { return false; }
  int NextIncompleteLevelId() const { return _highestCompletedLevelId + 1; }
  /// The level being played, or the last one.
  LevelInfo& LastPlayedLevel() { return _lastPlayedLevel; }
  void ResetLastPlayedLevelInfo() { _lastPlayedLevel = {}; }
  /// Records a won level of the normal progress.
  void HandleLevelSuccess(int levelId, const std::string& log, int movesRemaining,
                          int bonusCoinReward, std::function<void()> onSuccess);
  void RequestCompleteFTUE(const std::string& name, bool skipCampaign) {
    _playerData.completedFtues.push_back(name);
  }

  bool HasLives() const { return true; }
  bool HasMaxLives() const { return true; }
  void RequestRefillAllLives(std::function<void()> onFail) {}
  // Lives of events that have their own. An empty id stands for no event.
  std::int64_t GetEventLives(const std::string& eventId) const { return 0; }
  int GetMaxEventLives(const std::string& eventId) const { return 0; }
  bool HasMaxEventLives(const std::string& eventId) const { return false; }
  bool HasAtLeastOneLife(const std::string& eventId) const { return GetEventLives(eventId) > 0; }
  void RequestRefillEventLives(const std::string& eventId, std::function<void()> onFail) {}
  void RequestTenLayerRefillEventLives(std::function<void()> onFail) {}

  /// Levels completed in each of today's sessions; the last is the running one.
  std::optional<std::vector<int>>& TotalLevelsPlayedPerSession() {
    return _totalLevelsPlayedPerSession;
  }

  // Preferences of the device, whoever plays. Setting sound or music tells of it.
  static bool SoundDisabled();
  static void SetSoundDisabled(bool disabled);
  static bool MusicDisabled();
  static void SetMusicDisabled(bool disabled);
  static std::string PushRegistrationData();
  static void SetPushRegistrationData(const std::string& data);
  static bool HasRequestedPushPermissionOnIOS();
  static void SetHasRequestedPushPermissionOnIOS(bool requested);
  static bool HasRequestedPushPermissionOnAndroid();
  static void SetHasRequestedPushPermissionOnAndroid(bool requested);
  static bool IsFirstTimeOutOfLivesFtueTriggered();
  static void SetIsFirstTimeOutOfLivesFtueTriggered(bool triggered);
  static bool IsFreeLifeRefillFtueTriggered();
  static void SetIsFreeLifeRefillFtueTriggered(bool triggered);
  static bool HasSeenWrenfoldCrossPromo();
  static void SetHasSeenWrenfoldCrossPromo(bool seen);
  /// How often the player has dismissed the order that the running team event suggests.
  static int SuggestionDismissed();
  static void SetSuggestionDismissed(int count);

 private:
  ::PlayerData _playerData;
  ::PlayerSessionData _playerSessionData;
  LevelInfo _lastPlayedLevel;
  std::optional<std::vector<int>> _totalLevelsPlayedPerSession;
  int _highestCompletedLevelId = 0;
};
