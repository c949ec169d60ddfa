#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Signal.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Store/Ads/AdEvents.h"

class ComponentController;
struct LevelSuccessEvent;
struct QuestCompletedEvent;

/// Offers the rewarded advertisements of one placement: adds a cell to `content` once one is
/// loaded, shows it when the cell is pressed, and pays when it was watched to the end. A placement
/// must have only one addon, because each one pays.
class AdAddon : public Component {
 public:
  INNER_ENUM(OrderMode, FIRST, LAST)
  INNER_ENUM(ComponentType, StoreAdItem, AdListItem, AdItem, Delegate)

 private:
  FIELDS(Component, content, placement, orderMode, componentType, showBeforeWathingPopupController,
         setCustomPriorityForBeforeWatchingPopup, customPriorityForBeforeWAtchingPopup,
         beforeWathingVariant, showThanksForWatching, showRewardSequence, applyReward, resumeMusic,
         musicId, scheduleRequest, tryRequestAtStart)

 public:
  void TryRequestAd();
  void OnWatchAdClick();
  /// Whether an advertisement is loaded.
  bool IsReady() const { return _isReady; }

  // With `Delegate`, raised in place of showing or removing the cell.
  Signal<const AdReward&> onAdReady;
  Signal<> onAdGone;  ///< it is being shown, or there is none

  /// The advertisement was watched to the end, but is still open. Pay now: the game may end there.
  Signal<const AdReward&> onAdRewarded;
  /// None if it was not watched to the end.
  Signal<const std::optional<AdReward>&> onAdClosed;
  Signal<> onNotEligibleAnymore;

 protected:
  void OnStarted() override;
  void LateTick() override;

 private:
  static bool CanRequest();
  void RequestAfter(double seconds);

  void OnAdUpdated(const AdsManagerUpdateEvent& event);
  void OnAdClosed();
  void OnQuestCompleted(const QuestCompletedEvent& event);
  void OnLevelSuccess(const LevelSuccessEvent& event);

  void InjectAd();
  void OnCellMade(const Ref<ComponentController>& cell);
  void RemoveAd();
  void ShowAd();
  void OpenNextPopupOnRewarded(const AdReward& reward) const;

  Ref<SceneObject> content;  ///< gets the cell
  AdPlacement placement = AdPlacement::NONE;
  OrderMode orderMode = OrderMode::FIRST;
  ComponentType componentType = ComponentType::StoreAdItem;
  bool showBeforeWathingPopupController = false;
  bool setCustomPriorityForBeforeWatchingPopup = false;
  CommandQueue::CommandType customPriorityForBeforeWAtchingPopup{};
  std::string beforeWathingVariant;
  bool showThanksForWatching = false, showRewardSequence = false;
  bool applyReward = false;  ///< otherwise the owner pays, through `onAdRewarded`
  bool resumeMusic = true;
  AudioIdentifier musicId{};  ///< the last one if not given
  bool scheduleRequest = true, tryRequestAtStart = true;

  bool _isReady = false, _isCellComing = false;
  std::optional<AdReward> _earned;
  Ref<SceneObject> _component;
  AdsManagerUpdateEvent _adEvent;
  Timer _nextRequest;
};
