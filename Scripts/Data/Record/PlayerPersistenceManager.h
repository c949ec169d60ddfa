#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Board/Model/Levels/LevelInfo.h"
#include "Scripts/Data/Record/NamedClocks.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Data/Record/PlayerEvents.h"

struct AppEvent;
struct ApplicationRestartEvent;
struct CakePatternChoice;
struct ResetPlayerEvent;
struct StoreItem;

/// Owns the player's record: progress, lives and belongings, stored on the device and at the back
/// end. Operations change the record in place and raise events. Every change is saved at the end of
/// the frame; callers sync, unless an operation says that it does. Each group of operations has its
/// own .cpp file.
class PlayerPersistenceManager : public SceneSingleton<PlayerPersistenceManager> {
  FIELDS(SceneSingleton<PlayerPersistenceManager>)

 public:
  /// May be empty.
  using Action = std::function<void()>;

  // The record (PlayerPersistenceManager.cpp, PlayerSync.cpp)

  /// Begins a user's session: loads the record from the save file, or else from the back end.
  void Init(const std::string& userId, Completion<bool> onComplete);
  /// Loads `TurboStartData`. Completes at once from a valid cache, which the reply then refreshes.
  void LoadGameStartupData(Completion<bool> onComplete);
  bool HasPlayerData() const { return _hasPlayerData; }
  /// Like `HasPlayerData`, but false if there is no manager yet.
  static bool IsPlayerLoaded() { return Exists() && Instance()->HasPlayerData(); }
  /// A blank record, which is neither saved nor sent, until a load has succeeded.
  ::PlayerData& PlayerData() { return _playerData; }
  const ::PlayerData& PlayerData() const { return _playerData; }
  ::PlayerSessionData& PlayerSessionData() { return _playerSessionData; }
  /// Writes the record before it returns, for when the game ends or others forget what the player
  /// has. False on failure.
  bool SavePlayerData();
  void SavePreferences();
  /// Sends the record and merges the reply into it; changes made meanwhile win. Succeeds at once
  /// while offline, and during another sync, after which it syncs again.
  void DataSync(Completion<bool> onComplete = {});
  /// Syncs if the record has changed since it was last sent: the player may switch to another
  /// device.
  void SendChanges();
  /// Whether the record of another device, on which the player got further, will replace this one.
  /// It does so on the map; what the player does until then is lost.
  bool IsRecordToBeReplaced() const { return _furtherRecord.has_value(); }
  /// Replaces the record with the reply's. False if the reply has none.
  bool ParsePlayerDataReturn(const ValueMap& reply);

  // Mail, purchases and presents, each paid only once (PlayerPayments.cpp)

  /// Runs `pay` unless all ids were paid before, and saves its changes and the ids in one write.
  /// Only if this returns true may the source (a mail, a receipt) be dropped: the game can end
  /// between any two writes. Ids are kept for at least four weeks, those of purchases with real
  /// money forever.
  bool PayOnce(const std::string& kind, const std::vector<std::string>& ids, const Action& pay);
  bool WasPaid(const std::string& kind, const std::string& id) const;
  /// If another device's record is to replace this one, that will owe the granted purchase.
  void HandOnPurchase(const std::string& transactionId, const std::string& productId);

  // Lives (PlayerLives.cpp)

  int CurrentLives() const { return _playerData.currentLives; }
  void SetCurrentLives(int lives);
  int FullLives() const { return _playerData.maxLives + _playerData.bonusMaxLives; }
  bool HasLives() const { return CurrentLives() > 0 || HasInfiniteLives(); }
  bool HasMaxLives() const { return CurrentLives() == FullLives(); }
  bool HasInfiniteLives() const;
  bool HasLifeBooster() const { return _playerData.boosterLives > 0; }
  /// Spends the kind of life that the current game mode needs. The callback gets false if no level
  /// may begin.
  void ConsumeLife(Completion<bool> onComplete = {});
  void ConsumeRegularLife();
  void IncreaseLife(int lifeDelta);
  void RefillAllLives();
  /// Buys a refill for coins.
  void RequestRefillAllLives(Action onFail);
  /// Null while no refill runs.
  std::shared_ptr<PlayerClock> PlayerLifeRefillClock() const;
  void StartALifeRefillClock();
  void ClearCurrentLifeRefillClock();
  /// Extends a time that is still running.
  void ActivateUnlimitedLives(TimeSpan duration);
  void ActivateUnlimitedBooster(const std::string& itemId, TimeSpan duration);
  /// Adds lives earned while no clock ran, and restarts the clocks.
  void ReplayPlayerClocks();

  // Lives of the ladder events (PlayerEventLives.cpp)

  int GetEventLives(const std::string& eventId) const;
  int GetMaxEventLives(const std::string& eventId) const;
  bool HasMaxEventLives(const std::string& eventId) const;
  bool HasAtLeastOneLife(const std::string& eventId) const { return GetEventLives(eventId) > 0; }
  void ConsumeLadderEventLife(Completion<bool> onComplete = {});
  void ConsumeTenLayerLadderEventLife(Completion<bool> onComplete = {});
  void IncreaseEventLife(const std::string& eventId, int lifeDelta);
  void RequestRefillEventLives(const std::string& eventId, Action onFail);
  void RequestTenLayerRefillEventLives(Action onFail);
  void StartEventLifeRefillClock(const std::string& eventId);
  void StartTenLayerEventLifeRefillClock(const std::string& eventId);
  void ClearCurrentEventLifeRefillClock(const std::string& eventId);
  void ReplayEventLivesClock();
  void ReplayTenLayerLadderEventLivesClock();

  // Inventory (PlayerInventory.cpp); callers raise `PlayerInventoryUpdatedEvent` when they are done

  int GetItemBalance(const std::string& itemId) const;
  int HardCurrencyBalance() const { return GetItemBalance(Constants::HardCurrencyId); }
  int EnergyBalance() const { return GetItemBalance(Constants::EnergyItemId); }
  /// Ignores items that the catalogue lacks.
  void ModifyItemBalance(const std::string& itemId, int delta);
  /// `bonusReward` is added to the bundle's coins, if it has any.
  void ApplyRewardFromBundle(const StoreItem* storeItem, int bonusReward);
  /// The amount of an unlimited item is a time in milliseconds.
  void ApplyRewardFromMap(const std::map<std::string, int>& rewardMap);

  // Spending (PlayerSpending.cpp)

  /// Gives what was bought with real money. Saves at once and syncs.
  void ApplyRewardFromIapProduct(const std::string& productId);
  void SetLastMaxSpendUpdateTimeToCurrentTime();
  /// Uses up a fired booster, gifts before the inventory's.
  void RequestUseBooster(BoosterType boosterType);
  void RequestBuyBoosterPack(BoosterType boosterType, Action onSuccess, Action onError);
  /// The moves reach the board as a `SessionEvent`.
  void RequestBuyMovesBundle(bool outOfCoinsDealEnabled, bool seasonPassPurchased, bool free,
                             const std::string& bundleId, Action onSuccess, Action onError);
  void SendBoosterUsageAttributionEvent() const;
  /// OOM: out of moves.
  void SendOOMPurchaseAttributionEvent() const;

  // Progress (PlayerProgress.cpp)

  /// The level being played, or the last one.
  LevelInfo& LastPlayedLevel() { return _lastPlayedLevel; }
  void ResetLastPlayedLevelInfo() { _lastPlayedLevel = {}; }
  /// Levels completed in each of today's sessions; the last is the running one.
  std::optional<std::vector<int>>& TotalLevelsPlayedPerSession() {
    return _totalLevelsPlayedPerSession;
  }
  int HighestCompletedLevelId() const;
  void SetHighestCompletedLevelId(int levelId);
  bool AllLevelsCompleted() const;
  int NextIncompleteLevelId() const;
  bool HasPlayerCompletedLevel(int levelId) const { return HighestCompletedLevelId() >= levelId; }
  bool HasCurrentPlayerMadeAnyProgress() const { return HighestCompletedLevelId() > 0; }
  /// -1 while no league runs.
  int NextLeagueLevelDisplayId() const;
  int HighestCompletedRegionId() const;
  void SetHighestCompletedRegionId(int regionId);
  bool AllRegionsCompleted() const;
  /// Gives the life back. Only the first win of a level pays its reward and calls `onSuccess`.
  void HandleLevelSuccess(int levelId, const std::string& log, int movesRemaining,
                          int bonusCoinReward, Action onSuccess);
  /// For testers: records the win, and passes on the level's bundle unpaid.
  void DebugHandleLevelSuccess(int levelId, const std::function<void(const StoreItem*)>& onSuccess);
  /// For testers: pays any reward for the last win.
  void DebugApplyLevelReward(const std::map<std::string, int>& rewardMap);
  void RequestCompleteRegion(int regionId, const std::string& rewardBundleId);
  /// Takes the stars, gives the configuration of the named prop, if any, and syncs.
  void RequestCompleteQuests(const std::string& questId, const std::string& propName, int configIdx,
                             bool noQuestData, bool saveData);
  void RequestCompleteFTUE(const std::string& ftueName, bool skipCampaign);

  // Props, outfits and cake patterns (PlayerCosmetics.cpp)

  void RequestEquipProp(const std::string& propName, int configIdx, Action onSuccess = {},
                        Action onFailure = {});
  void RequestEquipOutfit(const std::string& characterId, int configIdx, Action onSuccess = {},
                          Action onFailure = {});
  void RequestPurchaseAndEquipPropItem(const std::string& propName, int configIdx, Action onSuccess,
                                       Action onFailure);
  void RequestPurchaseAndSetCakePatternChoice(const CakePatternChoice& patternChoice,
                                              Action onSuccess, Action onFailure);

  // Preferences (PlayerPreferences.cpp)

  // Setting sound or music raises an event.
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

 protected:
  void OnCreated() override;
  void LateTick() override;
  void OnDestroyed() override;

 private:
  bool CanSave() const;
  void Load(Completion<bool> onLoaded);
  void LoadFromBackend(Completion<bool> onLoaded);
  void FinishLoading();
  void FillInInstallTime();
  void FillInAvatar();
  void FillInRegionContentVariant();
  void OnAppEvent(const AppEvent& event);
  void OnApplicationRestart(const ApplicationRestartEvent& event);
  void OnResetPlayer(const ResetPlayerEvent& event);
  /// Logs a warning with `access` if there is no record yet.
  bool IsLoadedFor(const char* access) const;

  /// Cuts off all requests and clocks of this record before another replaces it.
  void LetGoOfRecord();
  /// The result tells whether the record is still this one.
  std::function<bool()> WatchRecord();
  void SyncAfterOngoing();

  void NotePaid(const std::string& kind, const std::vector<std::string>& ids);
  void PayUnsaved(const std::string& kind, const Action& pay);

  void Send(Completion<bool> onComplete);
  void TakeNotes(const Value& reply);
  bool TakeSyncReply(const ::PlayerData& sent, const ValueMap& reply);
  void Merge(const ::PlayerData& sent, ::PlayerData record);
  void ReplaceOnMap(::PlayerData record);
  void TakeFurtherRecord();
  void Replace(::PlayerData record);

  void RunLifeRefillClock();
  void RunUnlimitedLivesClock();
  void RunUnlimitedBoosterClock(const std::string& itemId);
  void ReplayRegularLives();
  void StopClocks();

  void RunEventLifeRefillClock(const std::string& eventId);
  void RunTenLayerEventLifeRefillClock(const std::string& eventId);
  void OnTenLayerEventLifeRefillClockEnds(const std::string& eventId);
  void BuyEventLives(const std::string& eventId, const std::string& bundleId, Action onFail);

  void DecayMaxSpend();
  void TrackFirstDayCoinSpend(int coins);
  void UseOwnedBooster(BoosterType boosterType);

  bool IsBeingPlayed(int levelId) const;
  bool RecordFirstWin(int levelId);
  std::string GiveQuestProp(const std::string& propName, int configIdx);
  void Equip(const std::string& name, int configIdx, const Action& onSuccess);

  std::string _userId;
  ::PlayerData _playerData;
  std::optional<::PlayerData> _savedData;      // as written to the file, or about to be
  std::optional<::PlayerData> _sentData;       // as the back end has it, or soon will
  Value _sentNotes;                            // sent along with it
  std::optional<::PlayerData> _furtherRecord;  // waits until the player is on the map
  bool _hasPlayerData = false;
  bool _isLoading = false;
  int _recordGeneration = 0;
  bool _isSyncToFollow = false;
  bool _isPaying = false;  // while true, nothing is saved or sent
  bool _isSyncToFollowPayment = false;
  NamedClocks _clocks, _eventLivesRefillClocksById;

  ::PlayerSessionData _playerSessionData;
  LevelInfo _lastPlayedLevel;
  std::optional<std::vector<int>> _totalLevelsPlayedPerSession;
};
