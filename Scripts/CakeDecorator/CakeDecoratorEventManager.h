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

/// The event in which won levels pay sugar, and sugar dresses cakes, layer by layer. It has no end,
/// and a scene of its own, of which nothing here knows. The application root owns it.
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
  static constexpr int FTUE_UNLOCK_LEVEL =
      11;  ///< the next level from which the tutorial may start
  static constexpr int DefaultLevelWinCurrency = 300;
  static constexpr int DEFAULT_PATTERN_HARD_CURRENCY_PRICE = 75;

  CakeDecoratorEventManager();
  ~CakeDecoratorEventManager() override;

  // The event, as one with a scene of its own.

  bool IsEventActive() const { return true; }
  ::LiveOpsEventType LiveOpsEventType() const { return ::LiveOpsEventType::CakeDecorator; }
  static std::string SceneName();
  NoticePlacement GetNoticePlacement() const { return NoticePlacement::HUD; }
  /// The kitchen is shown.
  static bool SceneIsLoaded();
  /// The switch of the whole event is off.
  static bool IsFeatureDisabled();
  /// One of its tutorials runs.
  bool IsInFtue() const;

  // The episodes.

  /// Null when the event is switched off.
  const CakeDecoratorEventConfig* Config() const;
  bool HasConfig() const { return Config() != nullptr; }
  CakeDecoratorDataManager& DataManager() const { return *_dataManager; }
  void InsertEpisodeConfig(std::shared_ptr<const CakeDecoratorEpisodeConfig> config);
  /// Those above it are not out yet.
  static int HighestAvailableEpisodeId();
  /// All episodes that there are have been taken in.
  bool AllConfigLoaded() const { return _allConfigLoaded; }

  // Where the player stands.

  static PlayerCakeDecoratorData& Data();
  int AltCurrencyCount() const;
  int EpisodeIndex() const;
  int DessertIndex() const;
  int LayerIndex() const;
  /// Every episode that is out is finished.
  bool EventCompleted() const;
  bool CurrentEpisodeExists() const;
  bool CurrentEpisodeIsUnlocked() const;
  /// No episode ends by time.
  bool CurrentEpisodeIsExpired() const { return false; }
  /// The cake to show: the current one or, while there is none, the last that was finished.
  DessertReference LastValidDessert() const;
  int LastValidEpisodeIndex() const;
  int LastValidDessertIndex() const;
  /// How many of its layers are done.
  int LastValidLayerIndex() const;
  int LayerCountForDessert(int dessertIndex, int episodeIndex) const;
  int CurrentDessertLayersCount() const;
  int GetCompletedLayersForDessert(int dessertIndex, int episodeIndex) const;
  int CountCompletedCakes() const;
  /// A cake is done, so there is something to see in the kitchen.
  bool HasKitchen() const;
  /// The number of the cake's layers, background and effects; episode -1 is the last valid one.
  int GetDessertIndexForAssets(int dessertIndex, int episodeIndex = -1) const;
  int DessertIndexForAssets() const;
  /// That of the texts, for a cake of the last valid episode.
  int GetDessertIndexGlobal(int dessertIndex) const;

  /// -1 while that is not known.
  int UnlockLevelId() const;
  bool IsUnlocked() const;
  bool IsCurrentEventUnlocked() const { return IsUnlocked(); }
  /// It has not opened yet, but is already to be seen.
  bool IsCakePreviewActive() const;

  // Names. Those in English are for analytics and files.

  static std::string GetDessertName(const DessertReference& cake, bool english = false);
  static std::string GetDessertShortName(const DessertReference& cake, bool english = false);
  /// The cake's number is the one for assets.
  static std::string GetDecorationName(int cakeIndex, int layerIndex, int choiceIndex,
                                       bool english = false);

  // Sugar.

  int PotentialCountOfCurrencyToEarnForLevel(int levelId) const;
  int PotentialCountOfCurrencyToEarnForNextLevel() const;
  /// The price of the layers below `countLayers` of the current cake, or of those still to be done.
  int CountOfCurrencyEnoughToCompleteFtue2(int countLayers, bool excludeCompletedLayers) const;
  /// What giving up the running level would cost.
  RewardMap GetItemsLost() const;
  /// What the last won level has paid, until it is consumed.
  int GetJustCollectedAlternativeCurrency(bool consume);
  int CostForLayerInCurrentDessert(int layerIndex) const;
  int CurrentLayerCost() const { return CostForLayerInCurrentDessert(LayerIndex()); }
  bool EnoughCurrencyToCompleteWholeCurrentDessert() const;

  // Decorating.

  /// Pays for the current layer and dresses it; `redecorating` changes one that is done, which may
  /// take the player to the store first. The callback hears whether the layer has the pattern.
  void ApplyNextLayerDecoration(int choiceIndex, int decoratedLayerIndex,
                                const DessertReference& cake, std::function<void(bool)> callback,
                                bool redecorating);
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override;
  static std::string GetPatternChoiceInventoryName(const CakePatternChoice& choice);
  static std::string GetPatternChoiceBundleName(const CakePatternChoice& choice);

  // Prizes. Each is paid once; who takes it shows what is answered, which may be empty.

  /// Empty for a cake without a prize.
  std::string SafeBundleId(int episodeIndex, int dessertIndex) const;
  std::string CurrentEpisodeFinalPrizeBundleId() const;
  RewardMap ApplyRewardForFinishedDessert();
  RewardMap ApplyFinalEpisodePrize();
  /// Trades all sugar that is left.
  RewardMap ConvertAltCurrency();
  const DessertReference& CurrentlyCompletedDessert() const { return _currentlyCompletedDessert; }
  /// The cake of the current episode whose end the player has yet to see on the tracker; or -1.
  int JustCompletedDessertIndex() const { return _justCompletedDessertIndex; }
  void SetJustCompletedDessertIndex(int dessertIndex);

  // The introduction.

  /// Leads to its cake; calls back when that is finished and the map is there again.
  void TriggerFTUECake(Action onFinished);
  static void FTUECakeFinished();
  /// Back to the introduction's cake.
  void Reset();
  /// Who comes to the open event without it begins with the first regular cake.
  void EnsureNotFTUECake();

  // What is queued for when the player is free. Each asks itself whether it is time.

  void TryShowReminderPopup();
  void ScheduleInfoPopup();
  void TryScheduleTrackerPopup();
  void ScheduleEpisodeEndPopup();
  void TryScheduleEventCompletePopup();
  void TryTriggerFtue(int nextLevelId);
  void TryTriggerWorldMapFtue();

  /// True when it has just begun.
  bool TryStartEpisode();
  void RaiseEventUpdate() const;
  void DataSync() const;

  // Downloaded pictures and models. Callbacks come also when they cannot be had, and may be empty.
  // Episode -1 is the last valid one; for the icons of the tracker, that of the player.

  bool HasAssetBundle() const { return _cakeAssetBundle != nullptr; }
  /// It can be had without a download, for which the player would be made to wait.
  bool IsAssetBundleAtHand() const;
  void LoadAssetBundle(Action callback, int episodeIndex = -1);
  void LoadTrackerIcons(Action callback, int episodeIndex = -1);
  void LoadSelectionIcons(Action callback, int episodeIndex = -1);
  void LoadIcons(Action callback, int episodeIndex = -1, bool loadAllEpisodes = false);
  /// The model of a layer; none when the bundle has no such one.
  void GetCakeProp(const std::string& propName, std::function<void(Asset<Template>)> callback);
  // Of what is loaded; null, after a log line, for the others. Episode -1 is that of the player.
  const CakeDecoratorAssetsConfig* GetSelectionIconAssets(int episodeIndex = -1) const;
  const CakeDecoratorIconsConfig* GetTrackerIconAssets(int episodeIndex = -1) const;

  // The kitchen. In collection mode it first shows a finished cake of the last valid episode: the
  // requested one, or the last for -1.

  /// Goes there as soon as all icons have come.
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

  static void DownloadAhead();
  void RequestTrackerIcons(int episodeIndex);
  void RequestSelectionIcons(int episodeIndex);
  Task<> LoadBundle();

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
  std::vector<Action> _onBundleLoaded;  // of those who wait for it
  std::map<int, Asset<CakeDecoratorAssetsConfig>> _selectionIcons;
  std::map<int, Asset<CakeDecoratorIconsConfig>> _trackerIcons;
};
