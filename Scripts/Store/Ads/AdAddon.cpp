#include "Scripts/Store/Ads/AdAddon.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdAddonComponents.h"
#include "Scripts/Store/Ads/AdCommands.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(AdAddon)

namespace {

constexpr double SecondsToRetry = 1, SecondsAfterSuccess = 0.1, SecondsAfterAd = 0.01;

bool AreAdsOn() { return IsFeatureOn(FeatureGates::FeatureType::ADS); }

std::map<std::string, int> AsItems(const AdReward& reward) {
  std::map<std::string, int> items;
  for (const auto& [itemId, amount] : reward) items[itemId] = static_cast<int>(amount);
  return items;
}

void Pay(const AdReward& reward) { ThePlayer().ApplyRewardFromMap(AsItems(reward)); }

void OpenRewardPopup(const AdReward& reward) {
  ShowReward(AsItems(reward), {.occasion = {.type = RewardType::CustomNoSecondLine,
                                            .custom = Localize("Msg_Extra_Reward")}});
}

/// The player does not wait until the greeting is over.
void Queue(Owner<AbstractCommand> popup) {
  CommandQueue& commands = CommandQueue::Instance();
  commands.AddCommand(std::move(popup), true);
  const Ref<AbstractCommand> current = commands.CurrentCommand();
  if (current && current->Type() == CommandQueue::CommandType::CHARACTER_GREETING)
    current->Terminate();  // runs the next command
}

const Class& ClassOf(AdAddon::ComponentType type) {
  switch (type) {
    case AdAddon::ComponentType::AdListItem:
      return Class::Of<AdListItemComponent>();
    case AdAddon::ComponentType::AdItem:
      return Class::Of<AdItemComponent>();
    default:
      return Class::Of<StoreAdItemComponent>();
  }
}

}  // namespace

// Asking for an advertisement.

void AdAddon::OnStarted() {
  if (LevelEditorManager::IsEditMode) return RemoveComponent();
  Events::AddListener(this, &AdAddon::OnQuestCompleted);
  Events::AddListener(this, &AdAddon::OnLevelSuccess);
  if (AreAdsOn()) Events::AddListener(this, &AdAddon::OnAdUpdated);
  if (tryRequestAtStart) TryRequestAd();
}

bool AdAddon::CanRequest() {
  return PlayerPersistenceManager::IsPlayerLoaded() && AreAdsOn() &&
         !GameManager::IsGameOffline() && AdsManager::IsReady();
}

void AdAddon::RequestAfter(double seconds) {
  _nextRequest.Cancel();
  _nextRequest = Timers::After(seconds, Bind([this] { TryRequestAd(); }));
}

void AdAddon::TryRequestAd() {
  _nextRequest.Cancel();
  if (CanRequest()) {
    auto result = AdsManager::Instance().RequestAd(placement);
    if (result != AdsManager::RequestAdResult::NotEligible) return;
    RemoveAd();
    onNotEligibleAnymore();
  } else if (scheduleRequest) {
    RequestAfter(SecondsToRetry);
  }
}

void AdAddon::OnQuestCompleted(const QuestCompletedEvent&) { RequestAfter(SecondsAfterSuccess); }
void AdAddon::OnLevelSuccess(const LevelSuccessEvent&) { RequestAfter(SecondsAfterSuccess); }

// Events of the advertisement.

void AdAddon::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  // All rewarded placements share one advertisement, so each needs a new one once it was shown.
  bool isUsedUp = event.AdStatus == CLOSED || event.AdStatus == ERROR_DISPLAY;
  if (isUsedUp && event.AdPlacement != AdPlacement::POSTWIN_INTERSTITIAL)
    RequestAfter(SecondsAfterAd);
  if (event.AdPlacement != placement) return;
  _adEvent = event;
  if (event.AdStatus == READY) {
    _isReady = true;
    InjectAd();
  } else if (event.AdStatus == REWARDED) {
    _earned = event.rewardMap;
    onAdRewarded(*_earned);
  } else {
    RemoveAd();
    if (event.AdStatus == CLOSED) OnAdClosed();
  }
}

void AdAddon::OnAdClosed() {
  const std::optional<AdReward> earned = std::exchange(_earned, std::nullopt);
  onAdClosed(earned);
  if (resumeMusic && AudioManager::Exists()) {
    Ref<MusicPlayer> music = AudioManager::Instance()->GlobalMusicPlayer();
    if (musicId == AudioIdentifier{})
      music->PlayLastMusic();
    else
      music->Play(musicId, true);
  }
  if (earned) OpenNextPopupOnRewarded(*earned);
}

/// The callbacks do not use this addon, because its popup may close before they run.
void AdAddon::OpenNextPopupOnRewarded(const AdReward& reward) const {
  std::function<void()> next = [] { Events::Raise(PlayerInventoryUpdatedEvent()); };
  if (showRewardSequence) next = [reward] { OpenRewardPopup(reward); };
  if (showThanksForWatching)
    Queue(AdCommands::OpenThanksForWatchingPopup(reward, next));
  else
    next();
}

// The cell.

void AdAddon::InjectAd() {
  if (componentType == ComponentType::Delegate) return onAdReady(_adEvent.rewardMap);
  if (_component || std::exchange(_isCellComing, true)) return;
  UIManager::Instance()->AddComponent(
      ClassOf(componentType), content, {},
      Bind([this](const Ref<ComponentController>& cell) { OnCellMade(cell); }));
}

void AdAddon::OnCellMade(const Ref<ComponentController>& made) {
  _isCellComing = false;
  if (!made) return;
  if (!_isReady) return made->Object()->Destroy();
  auto* cell = dynamic_cast<IAdAddonComponent*>(made.OrNull());
  _component = made->Object();
  cell->Init(_adEvent);
  cell->onClick.Add(Bind([this] { OnWatchAdClick(); }));
}

void AdAddon::RemoveAd() {
  _isReady = false;
  if (componentType == ComponentType::Delegate) return onAdGone();
  if (auto cell = std::exchange(_component, nullptr)) cell->Destroy();
}

void AdAddon::LateTick() {
  if (!_component) return;
  int place = orderMode == OrderMode::FIRST ? 0 : content->ChildCount() - 1;
  if (_component->Index() != place) _component->SetIndex(place);
}

void AdAddon::OnWatchAdClick() {
  if (!AreAdsOn()) return;
  if (!showBeforeWathingPopupController) return ShowAd();
  auto type = setCustomPriorityForBeforeWatchingPopup
                  ? customPriorityForBeforeWAtchingPopup
                  : CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY;
  Queue(AdCommands::OpenBeforeWatchingPopup(_adEvent.rewardMap, Bind([this] { ShowAd(); }),
                                            beforeWathingVariant, type));
}

/// The reward is paid here, not when the event comes: after a restart during the advertisement,
/// another addon of this placement hears of it.
void AdAddon::ShowAd() {
  _isReady = false;
  AdsManager::Instance().ShowAd(placement,
                                [pays = applyReward](const AdsManagerUpdateEvent& event) {
                                  if (pays) Pay(event.rewardMap);
                                });
}
