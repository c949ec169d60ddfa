#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/UI/Notices/NoticePlacement.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class AbstractCommand;
class Bundle;
class CakeDecoratorDataManager;
class Template;
struct CakeDecoratorAssetsConfig;
struct CakeDecoratorEpisodeConfig;
struct CakeDecoratorEpisodeDataLoadedEvent;
struct CakeDecoratorEpisodeDataLoadingFinishedEvent;
struct CakeDecoratorEventConfig;
struct CakeDecoratorIconsConfig;
struct EconomyDataLoadedEvent;
struct LevelSuccessEvent;
struct PlayerCakeDecoratorData;
struct QuestCompletedEvent;
struct AuthEvent;
struct ResetPlayerEvent;

/// The event in which won levels pay sugar, and sugar decorates cakes, layer by layer. It never
/// ends, and has its own scene, the kitchen. `GameManager` owns the manager.
class CakeDecoratorEventManager : public Counted, public StorePopupEventHandler {
 public:
  using Action = std::function<void()>;
  using DessertReference = ::DessertReference;

  static constexpr const char* ICON_KEY = "CakeDecorator_AltCurrency_Icon";
  static constexpr const char* PLACEHOLDER_BUNDLE_ID = "DECORATOR_DEFAULT_BUNDLE";
  static constexpr const char* DEFAULT_CONVERSION_BUNDLE = "DECORATOR_CONVERSION_BUNDLE";
  static constexpr const char* FTUE_NAME = "FTUE_CakeDecorator";
  static constexpr const char* FTUE_NAME_WORLD_MAP = "FTUE_CakeDecorator_WorldMap";
  static constexpr int FTUE_CAKE_LAYERS_COUNT = 3;
  static constexpr int DEFAULT_LAYERS_COUNT = 5;
  static constexpr int FTUE_UNLOCK_LEVEL = 11;  ///< the tutorial waits until this is the next level
  static constexpr int DefaultLevelWinCurrency = 300;
  static constexpr int DEFAULT_PATTERN_HARD_CURRENCY_PRICE = 75;

  static CakeDecoratorEventManager& Instance();

  CakeDecoratorEventManager();
  ~CakeDecoratorEventManager() override;

  // What all events with their own scene have.

  bool IsEventActive() const { return true; }
  ::LiveOpsEventType LiveOpsEventType() const { return ::LiveOpsEventType::CakeDecorator; }
  static std::string SceneName();
  NoticePlacement GetNoticePlacement() const { return NoticePlacement::HUD; }
  /// Whether the kitchen is shown.
  static bool SceneIsLoaded();
  static bool IsFeatureDisabled();
  bool IsInFtue() const;

  // The episodes.

  /// Null if the event is switched off.
  const CakeDecoratorEventConfig* Config() const;
  bool HasConfig() const { return Config() != nullptr; }
  CakeDecoratorDataManager& DataManager() const { return *_dataManager; }
  void InsertEpisodeConfig(std::shared_ptr<const CakeDecoratorEpisodeConfig> config);
  /// Later episodes are not released yet.
  static int HighestAvailableEpisodeId();
  bool AllConfigLoaded() const { return _allConfigLoaded; }

  // The player's progress.

  static PlayerCakeDecoratorData& Data();
  int AltCurrencyCount() const;
  int EpisodeIndex() const;
  int DessertIndex() const;
  int LayerIndex() const;
  /// Whether all released episodes are finished.
  bool EventCompleted() const;
  bool CurrentEpisodeExists() const;
  bool CurrentEpisodeIsUnlocked() const;
  /// No episode ends by time.
  bool CurrentEpisodeIsExpired() const { return false; }
  /// The cake to show: the current one, or else the last finished one.
  DessertReference LastValidDessert() const;
  int LastValidEpisodeIndex() const;
  int LastValidDessertIndex() const;
  /// How many layers of `LastValidDessert` are finished.
  int LastValidLayerIndex() const;
  int LayerCountForDessert(int dessertIndex, int episodeIndex) const;
  int CurrentDessertLayersCount() const;
  int GetCompletedLayersForDessert(int dessertIndex, int episodeIndex) const;
  int CountCompletedCakes() const;
  /// Whether a regular cake is finished, to be seen in the kitchen.
  bool HasKitchen() const;
  /// The cake's `DessertReference::IndexForAssets`. Episode -1 is the last valid one.
  int GetDessertIndexForAssets(int dessertIndex, int episodeIndex = -1) const;
  int DessertIndexForAssets() const;
  /// The `DessertReference::IndexForTexts` of a cake of the last valid episode.
  int GetDessertIndexGlobal(int dessertIndex) const;

  /// -1 if unknown.
  int UnlockLevelId() const;
  bool IsUnlocked() const;
  bool IsCurrentEventUnlocked() const { return IsUnlocked(); }
  /// Whether the event is visible but not open yet.
  bool IsCakePreviewActive() const;

  // Names. English ones are for analytics and files.

  static std::string GetDessertName(const DessertReference& cake, bool english = false);
  static std::string GetDessertShortName(const DessertReference& cake, bool english = false);
  /// `cakeIndex` is from `GetDessertIndexForAssets`.
  static std::string GetDecorationName(int cakeIndex, int layerIndex, int choiceIndex,
                                       bool english = false);

  // Sugar.

  int PotentialCountOfCurrencyToEarnForLevel(int levelId) const;
  int PotentialCountOfCurrencyToEarnForNextLevel() const;
  /// The price of the current cake's first `countLayers` layers.
  int CountOfCurrencyEnoughToCompleteFtue2(int countLayers, bool excludeCompletedLayers) const;
  /// What giving up the running level would lose.
  RewardMap GetItemsLost() const;
  /// The pay for the last won level, until it is consumed.
  int GetJustCollectedAlternativeCurrency(bool consume);
  int CostForLayerInCurrentDessert(int layerIndex) const;
  int CurrentLayerCost() const { return CostForLayerInCurrentDessert(LayerIndex()); }
  bool EnoughCurrencyToCompleteWholeCurrentDessert() const;

  // Decorating.

  /// Pays for the current layer and decorates it, or with `redecorating` changes a finished one. A
  /// change may open the store first. The callback gets whether the layer has the pattern.
  void ApplyNextLayerDecoration(int choiceIndex, int decoratedLayerIndex,
                                const DessertReference& cake, std::function<void(bool)> callback,
                                bool redecorating);
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override;
  static std::string GetPatternChoiceInventoryName(const CakePatternChoice& choice);
  static std::string GetPatternChoiceBundleName(const CakePatternChoice& choice);

  // Prizes, each paid once. The caller shows what is returned, which may be empty.

  /// Empty for a cake without a prize.
  std::string SafeBundleId(int episodeIndex, int dessertIndex) const;
  std::string CurrentEpisodeFinalPrizeBundleId() const;
  RewardMap ApplyRewardForFinishedDessert();
  RewardMap ApplyFinalEpisodePrize();
  /// Trades all sugar that is left.
  RewardMap ConvertAltCurrency();
  const DessertReference& CurrentlyCompletedDessert() const { return _currentlyCompletedDessert; }
  /// The finished cake that the tracker has yet to show, or -1.
  int JustCompletedDessertIndex() const { return _justCompletedDessertIndex; }
  void SetJustCompletedDessertIndex(int dessertIndex);

  // The introduction.

  /// Opens the introduction's cake. Calls back when it is finished and the map is shown.
  void TriggerFTUECake(Action onFinished);
  static void FTUECakeFinished();
  /// Sets the player back to the introduction's cake.
  void Reset();
  /// Skips the introduction's cake if the event is already open.
  void EnsureNotFTUECake();

  // Queues what is shown when the player is free. "Try" means: if it is due.

  void TryShowReminderPopup();
  void ScheduleInfoPopup();
  void TryScheduleTrackerPopup();
  void ScheduleEpisodeEndPopup();
  void TryScheduleEventCompletePopup();
  void TryTriggerFtue(int nextLevelId);
  void TryTriggerWorldMapFtue();

  /// True if the episode has just begun.
  bool TryStartEpisode();
  void RaiseEventUpdate() const;
  void DataSync() const;

  // Downloaded pictures and models. Callbacks may be empty, and are called even if loading fails.
  // Episode -1 is the last valid one; for the tracker's icons, the player's.

  bool HasAssetBundle() const { return _cakeAssetBundle != nullptr; }
  /// None before the first one is loaded. A newer version replaces it.
  const std::shared_ptr<Bundle>& AssetBundle() const { return _cakeAssetBundle; }
  /// Whether the bundle is there without a download, which would make the player wait.
  bool IsAssetBundleAtHand() const;
  void LoadAssetBundle(Action callback, int episodeIndex = -1);
  /// Downloads the bundle while the player plays, and then raises `CakeDecoratorEventUpdate`.
  void DownloadAhead();
  bool IsDownloadingAhead() const { return _fetch.IsRunning(); }
  void LoadTrackerIcons(Action callback, int episodeIndex = -1);
  void LoadSelectionIcons(Action callback, int episodeIndex = -1);
  void LoadIcons(Action callback, int episodeIndex = -1, bool loadAllEpisodes = false);
  /// The callback gets a layer's model, or none if the bundle lacks it.
  void GetCakeProp(const std::string& propName, std::function<void(Asset<Template>)> callback);
  // Loaded icons. Null, after a log line, for others. Episode -1 is the player's.
  const CakeDecoratorAssetsConfig* GetSelectionIconAssets(int episodeIndex = -1) const;
  const CakeDecoratorIconsConfig* GetTrackerIconAssets(int episodeIndex = -1) const;

  // The kitchen. In collection mode it first shows a finished cake of the last valid episode: the
  // requested one, or the last for -1.

  /// Opens the kitchen in collection mode as soon as all icons are loaded.
  void VisitCollection(int requestedIndex);
  void VisitCurrentCake(Action onLeaving = {});
  static void LeaveKitchen();

  bool CakeCollectionMode = false;
  int CakeCollectionModeRequestedIndex = -1;

 private:
  void OnEpisodeLoaded(const CakeDecoratorEpisodeDataLoadedEvent& event);
  void OnAllEpisodesLoaded(const CakeDecoratorEpisodeDataLoadingFinishedEvent& event);
  void OnLevelSuccess(const LevelSuccessEvent& event);
  void OnQuestCompleted(const QuestCompletedEvent& event);
  void OnEconomyDataLoaded(const EconomyDataLoadedEvent& event);
  void OnPlayerReset(const ResetPlayerEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnEventLevelComplete(int levelId);
  void OnEventComplete();
  void LeaveIntroduction();

  void AdvanceToNextLayer(const CakePatternChoice& decorated);
  void FinishCake(const DessertReference& cake);
  void FinishEpisode();
  bool IsCurrentCake(int episodeIndex, int dessertIndex) const;
  bool IsLastOfEpisode(const DessertReference& cake) const;
  void AddFinishedCakeChoicesToInventory();
  void AddCakePatternChoicesToInventory();
  void Redecorate();
  void RedecorateLayer(const CakePatternChoice& choice);
  void RequestPurchaseAndSetSelectedCakePattern();
  void EndDecoration(bool success);
  std::string FinalPrizeBundleId(int episodeIndex) const;
  RewardMap Pay(const std::string& bundleId);

  void RequestTrackerIcons(int episodeIndex);
  void RequestSelectionIcons(int episodeIndex);
  bool MayWaitForBundle() const;
  Task<> LoadBundle();
  Task<> FetchBundle();

  std::unique_ptr<CakeDecoratorEventConfig> _config;
  Owner<CakeDecoratorDataManager> _dataManager;
  bool _allConfigLoaded = false;

  Action _onFTUECakeFinished;
  std::function<void(bool)> _layerDecorationCallback;
  CakePatternChoice _chosenPattern;
  int _justCollectedAltCurrency = 0;
  int _justCompletedDessertIndex = -1;
  DessertReference _currentlyCompletedDessert;

  std::shared_ptr<Bundle> _cakeAssetBundle;
  std::vector<Action> _onBundleLoaded;  // waiting for the bundle
  double _nextWait = 0;                 // when the player may wait for a download again
  Task<> _fetch;
  double _nextFetch = 0;  // when the bundle may be fetched ahead again
  std::map<int, Asset<CakeDecoratorAssetsConfig>> _selectionIcons;
  std::map<int, Asset<CakeDecoratorIconsConfig>> _trackerIcons;
};
