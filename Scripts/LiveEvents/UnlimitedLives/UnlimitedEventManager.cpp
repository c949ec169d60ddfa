#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"

#include "Scripts/Analytics/Player/LivesAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedLivesEventPopupController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

using LivesPopup = UnlimitedLivesEventPopupController;

namespace {

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<UnlimitedEventConfig, UnlimitedEventUpdate>({
      .configKey = "unlimitedEventConfig",
      .feature = UNLIMITED_EVENT,
      .placement = NoticePlacement::PowerUps,
      .hubKind = EventManagerEvent::Unlimited,
      .notices = {{"UnlimtedLivesEventNotice",
                   NoticesController::EventType::UnlimtedLivesEventNotice}},
      .notifications =
          {.feature = UNLIMITED_NOTIFICATIONS,
           .announcements = {{{StartingNow}, UnlimitedEventStart, "LN_Unlimited_Lives_Start"}},
           .skipsRunningEvent = true},
      .sceneKind = LiveOpsEventType::Unlimited,
      .sequence = CommandQueue::EventSequenceType::UnlimitedLives,
  });
}

}  // namespace

UnlimitedEventManager::UnlimitedEventManager() : BaseEventManager(Description()) {}

// Who gets them.

PlayerEventData* UnlimitedEventManager::CurrentEventData() const {
  return DataOfJoined(BaseCurrentEvent());
}

bool UnlimitedEventManager::GetAdsCurrentlyDisabledForSpender() const {
  auto event = CurrentEvent();
  return event && event->IsAdReward && event->DisableAdsForSpenders &&
         PlayerPersistenceManager::Instance()->PlayerData().maxSpend > 0;
}

bool UnlimitedEventManager::IsPlayerEligible(const EventConfig& event) const {
  return BaseEventManager::IsPlayerEligible(event) && !IsEventComplete(event);
}

bool UnlimitedEventManager::IsEventComplete(const EventConfig& event) const {
  return PlayerEventData::IsInitialized(event->Id) &&
         PlayerEventData::GetEventData(event->Id).rewardClaimed;
}

bool UnlimitedEventManager::IsForAdvertisement() const {
  return CurrentEvent()->IsAdReward && !GetAdsCurrentlyDisabledForSpender();
}

MetaGameMode UnlimitedEventManager::ActiveMode() const {
  if (!IsEventActive()) return {};
  return IsForAdvertisement() ? MetaGameMode::UA : MetaGameMode::UC;
}

std::string UnlimitedEventManager::AnalyticsContext() const {
  return CurrentEvent()->IsAdReward ? "U0" : "U1";
}

// The offer.

bool UnlimitedEventManager::IsShown() const {
  return IsEventActive() && (IsAdReady || !IsForAdvertisement());
}

void UnlimitedEventManager::OnEventActive() {
  BaseEventManager::OnEventActive();
  if (IsForAdvertisement())
    WaitForAd();
  else
    TryShowFtue();
}

void UnlimitedEventManager::TryShowFtue() {
  if (IsFtueComplete(FTUE_UNLIMITED_INTRO)) return;
  SetFtueComplete(FTUE_UNLIMITED_INTRO);
  GameManager::Instance()->Commands().AddCommand(Make<OpenEventPopupCommand>(
      OpenPopupCommand::Kind{"OpenUnlimitedEventPopupCommand",
                             CommandQueue::CommandType::LIVE_OPS_EVENT_START},
      CommandQueue::EventSequenceType::UnlimitedLives, Class::Of<LivesPopup>()));
}

void UnlimitedEventManager::OpenPopup() const {
  if (IsEventActive()) ShowPopup<LivesPopup>();
}

void UnlimitedEventManager::OnEventExpired() {
  StopWaitingForAd();
  BaseEventManager::OnEventExpired();
  UIManager::Instance()->ClosePopupsOfType<LivesPopup>();
}

std::shared_ptr<BaseEventCardData> UnlimitedEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, "Msg_Unlimited_Event_Card");
  card->ButtonAction = [] { PlayerEventManager::Get<UnlimitedEventManager>()->OpenPopup(); };
  return card;
}

// The advertisement.

void UnlimitedEventManager::WaitForAd() {
  Events::AddListener(this, &UnlimitedEventManager::OnAdUpdated);
  Events::AddListener(this, &UnlimitedEventManager::OnMapLoaded);
  _isAdAnswered = false;
  GameManager::Instance()->AdsManager().RequestAd(LivesPopup::Placement);
}

void UnlimitedEventManager::StopWaitingForAd() {
  Events::RemoveListener(this, &UnlimitedEventManager::OnAdUpdated);
  Events::RemoveListener(this, &UnlimitedEventManager::OnMapLoaded);
}

/// The kit may not have been ready, or another placement has taken the answer.
void UnlimitedEventManager::OnMapLoaded(const MapSceneLoadedEvent&) {
  if (!_isAdAnswered) GameManager::Instance()->AdsManager().RequestAd(LivesPopup::Placement);
}

void UnlimitedEventManager::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  if (event.AdPlacement != LivesPopup::Placement || !IsEventActive()) return;
  _isAdAnswered = true;
  switch (event.AdStatus) {
    case AdsManagerUpdateEvent::Status::READY:
      IsAdReady = true;
      RaiseEventUpdate();
      return TryShowFtue();
    case AdsManagerUpdateEvent::Status::OPENED:
      _hasStartedWatchingAd = true;
      return;
    case AdsManagerUpdateEvent::Status::REWARDED:
      _isAdRewarded = true;
      return;
    case AdsManagerUpdateEvent::Status::ERROR_DISPLAY:
      // It need not be closed any more.
      _isAdRewarded = _hasStartedWatchingAd;
      if (_isAdRewarded) OnAdClosed();
      return;
    case AdsManagerUpdateEvent::Status::CLOSED:
      AudioManager::Instance()->GlobalMusicPlayer()->PlayLastMusic();
      return OnAdClosed();
    default:
      return;
  }
}

void UnlimitedEventManager::OnAdClosed() {
  IsAdReady = false;
  _hasStartedWatchingAd = false;
  if (_isAdRewarded) {
    StopWaitingForAd();
    ApplyUnlimitedLives();
    _isAdRewarded = false;
    return;
  }
  GameManager::Instance()->AdsManager().RequestAd(LivesPopup::Placement);
  if (auto popup = UIManager::Instance()->GetActivePopup<LivesPopup>()) popup->OnCancel();
}

// The claim.

void UnlimitedEventManager::ApplyUnlimitedLives() {
  auto popup = UIManager::Instance()->GetActivePopup<LivesPopup>();
  PlayerEventData* data = CurrentEventData();
  if (!data) {
    LogError("ApplyUnlimitedLives", "Event is not initialized");
    if (popup) popup->OnCancel();
    return;
  }
  if (std::exchange(data->rewardClaimed, true)) return;
  TimeSpan duration{.milliseconds = CurrentEvent()->UnlimitedLivesMs};
  data->nextEventLifeMs = PlayerClockManager::CurrentEpoch() + duration.milliseconds;
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  player->ActivateUnlimitedLives(duration);
  player->DataSync();
  MetaGameModeUtils::RefreshMetaGameMode();
  if (popup) popup->CloseWithReward(duration);
  RaiseEventUpdate();
  AnalyticsManager::RecordUnlimitedLivesEventClaim(duration.milliseconds, _isAdRewarded);
}
