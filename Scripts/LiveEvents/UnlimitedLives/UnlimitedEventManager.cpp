#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"

#include "Engine/Content/ContentCheck.h"
#include "Scripts/Analytics/Player/LivesAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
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

const ContentNeeds needs("unlimitedEventConfig", {"UnlimitedLivesMs"});

void ClosePopup() {
  if (auto popup = UIManager::Instance()->GetActivePopup<LivesPopup>()) popup->OnCancel();
}

RewardMap PrizeOf(const UnlimitedEventConfig& event) {
  return {{Constants::UnlimitedLivesItemId, static_cast<int>(event.UnlimitedLivesMs)}};
}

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

// Who gets the lives.

bool UnlimitedEventManager::GetAdsCurrentlyDisabledForSpender() const {
  auto event = CurrentEvent();
  return event && event->IsAdReward && event->DisableAdsForSpenders && PlayerRecord().maxSpend > 0;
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
  CommandQueue::Instance().AddCommand(Make<OpenEventPopupCommand>(
      OpenPopupCommand::Kind{"OpenUnlimitedEventPopupCommand",
                             CommandQueue::CommandType::LIVE_OPS_EVENT_START},
      CommandQueue::EventSequenceType::UnlimitedLives, Class::Of<LivesPopup>()));
  CommandQueueHelpers::RunIfIdle();  // an advertisement can be ready late
}

void UnlimitedEventManager::OpenPopup() const {
  if (IsEventActive()) ShowPopup<LivesPopup>();
}

void UnlimitedEventManager::OnEventExpired() {
  if (!_watchedFor) StopWaitingForAd();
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
  AdsManager::Instance().RequestAd(LivesPopup::Placement);
}

void UnlimitedEventManager::StopWaitingForAd() {
  Events::RemoveListener(this, &UnlimitedEventManager::OnAdUpdated);
  Events::RemoveListener(this, &UnlimitedEventManager::OnMapLoaded);
}

/// Asks again: the kit may not have been ready, or another placement has taken the answer.
void UnlimitedEventManager::OnMapLoaded(const MapSceneLoadedEvent&) {
  if (!_isAdAnswered) AdsManager::Instance().RequestAd(LivesPopup::Placement);
}

void UnlimitedEventManager::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  if (event.AdPlacement != LivesPopup::Placement || !(IsEventActive() || _watchedFor)) return;
  _isAdAnswered = true;
  switch (event.AdStatus) {
    case READY:
      IsAdReady = true;
      RaiseEventUpdate();
      return TryShowFtue();
    case OPENED:
      _watchedFor = CurrentEvent();
      return;
    case REWARDED:  // paid at once, because the game may end during the advertisement
      GiveLives(_watchedFor);
      return;
    case ERROR_DISPLAY:
      if (!_watchedFor) return;
      GiveLives(_watchedFor);
      return OnAdClosed();  // `CLOSED` may not follow
    case CLOSED:
      AudioManager::Instance()->GlobalMusicPlayer()->PlayLastMusic();
      return OnAdClosed();
    default:
      return;
  }
}

void UnlimitedEventManager::OnAdClosed() {
  IsAdReady = false;
  const Event event = std::exchange(_watchedFor, nullptr);
  if (event && IsEventComplete(event))
    ShowLives(event);
  else
    ClosePopup();
  if (IsEventActive())
    AdsManager::Instance().RequestAd(LivesPopup::Placement);
  else
    StopWaitingForAd();
}

// The claim.

void UnlimitedEventManager::ApplyUnlimitedLives() {
  const Event event = CurrentEvent();
  if (GiveLives(event))
    ShowLives(event);
  else
    ClosePopup();
}

/// The game may end before the lives are shown.
bool UnlimitedEventManager::GiveLives(const Event& event) {
  PlayerEventData* data = DataOfJoined(event);
  if (!data) LogError("ApplyUnlimitedLives", "Event is not initialized");
  if (!data || std::exchange(data->rewardClaimed, true)) return false;
  TimeSpan duration{.milliseconds = event->UnlimitedLivesMs};
  data->nextEventLifeMs = PlayerClockManager::CurrentEpoch() + duration.milliseconds;
  ThePlayer().ActivateUnlimitedLives(duration);
  UnseenPrizes::Note(PrizeOf(*event), LivesPopup::PrizeTitle);
  ThePlayer().DataSync();
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
  AnalyticsManager::RecordUnlimitedLivesEventClaim(duration.milliseconds, _watchedFor != nullptr);
  return true;
}

void UnlimitedEventManager::ShowLives(const Event& event) {
  if (auto popup = UIManager::Instance()->GetActivePopup<LivesPopup>())
    return popup->CloseWithReward(PrizeOf(*event));
  // The popup closed with the event, during the advertisement. No other popup restarts the queue.
  UnseenPrizes::ShowOnMap(PrizeOf(*event), LivesPopup::PrizeTitle);
  CommandQueueHelpers::RunIfIdle();
}
