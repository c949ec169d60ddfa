#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Board/Model/Levels/DynamicTuningConfig.h"
#include "Scripts/Board/Model/Levels/LevelAdjustmentAfterNAttemptsConfig.h"

/// The values of remote configuration. `RemoteKeys.cpp` has the key of each. Records that belong to
/// other parts of the game are kept as JSON, none if not set:
///   ToRecord<WelcomeBackFeature::Config>(ExperimentManager::Instance().WelcomeBack())
class RemoteSettings {
 public:
  using Ints = std::vector<int>;
  using Texts = std::vector<std::string>;
  template <class T>
  using ByName = std::map<std::string, T>;

  // How far the game goes.
  int MinimumClientVersion() const { return _minimumClientVersion; }
  /// 0 if the highest existing level counts.
  int MaxAvailableLevel() const { return _maxAvailableLevel; }
  const std::string& MaxAvailableQuest() const { return _maxAvailableQuest; }
  int MaxAvailableCakeSet() const { return _maxAvailableCakeSet; }
  const Ints& maxRegionsPerMap() const { return _maxRegionsPerMap; }
  int HFS_Unlock_Level() const { return _hfsUnlockLevel; }
  // The inbox asks for these; no key sets them.
  int PreRegLevelUnlockId() const { return 0; }
  std::string PreRegQuestUnlockId() const { return ""; }
  /// The name of the interface's content by region.
  const std::optional<std::map<int, std::string>>& RegionUIContentExperiments() const {
    return _regionUIContentExperiments;
  }

  // Links.
  const std::string& GooglePlayLink() const { return _googlePlayLink; }
  const std::string& AppStoreLink() const { return _appStoreLink; }
  const std::string& ToSLink() const { return _tosLink; }
  const std::string& PrivacyPolicyLink() const { return _privacyPolicyLink; }
  const std::string& FacebookPageLink() const { return _facebookPageLink; }
  const std::string& FriendInviteLink() const { return _friendInviteLink; }
  const std::string& TeamInviteLink() const { return _teamInviteLink; }

  // The network. A number of 0 leaves the choice to the caller.
  int DownloadConnectionTimeout() const { return _downloadConnectionTimeout; }  ///< seconds
  int DownloadTimeout() const { return _downloadTimeout; }                      ///< seconds
  int BackendRequestDelay() const { return _backendRequestDelay; }              ///< milliseconds
  const Texts& BackendQueuedRequests() const { return _backendQueuedRequests; }
  int MaxRetryFetchFacebookData() const { return _maxRetryFetchFacebookData; }
  /// -1 if it is not set.
  int MaxAsyncDataDelete() const { return _maxAsyncDataDelete; }

  // Queued commands.
  /// Milliseconds between a popup and the next command; 0 if not set.
  int ExecuteCommandDelay() const { return _executeCommandDelay; }
  /// Milliseconds after which a command counts as stuck, by its class.
  const std::optional<ByName<std::int64_t>>& CommandTimeouts() const { return _commandTimeouts; }

  // The board.
  /// None if levels stay as they are.
  const std::optional<LevelAdjustmentAfterNAttemptsConfig>& LevelAdjustAfterNAttemptsConfig()
      const {
    return _levelAdjustAfterNAttemptsConfig;
  }
  const std::optional<::DynamicTuningConfig>& DynamicTuningConfig() const {
    return _dynamicTuningConfig;
  }
  bool SideSortingDisabled() const { return _sideSortingDisabled; }
  /// For the level editor.
  void SetSideSortingDisabled(bool disabled) { _sideSortingDisabled = disabled; }

  // The store.
  const ByName<int>& BundleSalesPercentage() const { return _bundleSalesPercentage; }
  const Texts& ProductsToSkip() const { return _productsToSkip; }
  const Value& HolidaySalesConfig() const { return _holidaySalesConfig; }
  const Value& OutOfCoinsSpecialDealConfig() const { return _outOfCoinsSpecialDealConfig; }
  const Value& ShowLinkPopupConfig() const { return _showLinkPopupConfig; }
  const Ints& MaxSpendAdjustmentTiers() const { return _maxSpendAdjustmentTiers; }
  int HoursFrequencyToDecreaseMaxSpend() const { return _hoursFrequencyToDecreaseMaxSpend; }
  int MaxSpentThresholdForSorting() const { return _maxSpentThresholdForSorting; }
  std::int64_t DelayBetweenInterstitialAdsMs() const { return _delayBetweenInterstitialAdsMs; }

  // Events.
  const Value& WelcomeBack() const { return _welcomeBack; }
  /// Themes of the season pass with their starts, in the order of the value.
  const ItemMap<std::int64_t>& SeasonPassStartDates() const { return _seasonPassStartDates; }
  const Value& CakeDecoratorRewardingCurrencyConfig() const {
    return _cakeDecoratorRewardingCurrencyConfig;
  }
  /// By episode and cake: "ep0_cake2".
  const ByName<Ints>& CakeDecoratorLayerCostOverrides() const {
    return _cakeDecoratorLayerCostOverrides;
  }

  // What is reported to attribution.
  const Ints& MaxLevelsForBoosterAttributionEvent() const {
    return _maxLevelsForBoosterAttributionEvent;
  }
  const Ints& MaxLevelsForExtraMovesAttributionEvent() const {
    return _maxLevelsForExtraMovesAttributionEvent;
  }
  const Ints& D0CoinSpendToSendAttribution() const { return _d0CoinSpendToSendAttribution; }

 private:
  friend class RemoteKeys;

  int _minimumClientVersion = 0, _maxAvailableLevel = 0, _maxAvailableCakeSet = 0;
  std::string _maxAvailableQuest;
  Ints _maxRegionsPerMap;
  int _hfsUnlockLevel = 0;
  std::optional<std::map<int, std::string>> _regionUIContentExperiments;

  std::string _googlePlayLink, _appStoreLink, _tosLink, _privacyPolicyLink, _facebookPageLink,
      _friendInviteLink, _teamInviteLink;

  int _downloadConnectionTimeout = 0, _downloadTimeout = 0, _backendRequestDelay = 0;
  Texts _backendQueuedRequests;
  int _maxRetryFetchFacebookData = 0, _maxAsyncDataDelete = -1;

  int _executeCommandDelay = 0;
  std::optional<ByName<std::int64_t>> _commandTimeouts;

  std::optional<LevelAdjustmentAfterNAttemptsConfig> _levelAdjustAfterNAttemptsConfig;
  std::optional<::DynamicTuningConfig> _dynamicTuningConfig;
  bool _sideSortingDisabled = false;

  ByName<int> _bundleSalesPercentage;
  Texts _productsToSkip;
  Value _holidaySalesConfig, _outOfCoinsSpecialDealConfig, _showLinkPopupConfig;
  Ints _maxSpendAdjustmentTiers;
  int _hoursFrequencyToDecreaseMaxSpend = 0, _maxSpentThresholdForSorting = 0;
  std::int64_t _delayBetweenInterstitialAdsMs = 0;

  Value _welcomeBack, _cakeDecoratorRewardingCurrencyConfig;
  ItemMap<std::int64_t> _seasonPassStartDates;
  ByName<Ints> _cakeDecoratorLayerCostOverrides;

  Ints _maxLevelsForBoosterAttributionEvent, _maxLevelsForExtraMovesAttributionEvent,
      _d0CoinSpendToSendAttribution;
};
