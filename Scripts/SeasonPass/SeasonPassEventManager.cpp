#include "Scripts/SeasonPass/SeasonPassEventManager.h"

#include <algorithm>

#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"
#include "Scripts/SeasonPass/Popups/ISeasonPassAddonPopup.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Framework/UIManager.h"

Ref<SeasonPassEventManager> SeasonPass() {
  return PlayerEventManager::Get<SeasonPassEventManager>();
}

namespace {

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<SeasonPassEventConfig, SeasonPassEventUpdate>({
      .configKey = "bakingPassEventConfig",
      .feature = BAKING_PASS_EVENT,
      .placement = NoticePlacement::HUD,
      .hubKind = EventManagerEvent::BakingPass,
      .notices = {{"SeasonPassEventNotice", NoticesController::EventType::BakingPassEventNotice}},
      .mode = MetaGameMode::BP,
      .notifications =
          {.feature = BAKING_PASS_NOTIFICATIONS,
           .announcements =
               {{{StartingNow}, SeasonPassEventStart, "LN_BakingPass_Start"},
                {{EndingOneDay, Ending12Hours}, SeasonPassEventEnding1D, "LN_BakingPass_Ending"},
                {{EndingSevenDays}, SeasonPassEventEnding7D, "LN_BakingPass_Ending_7D"}}},
      .sceneKind = LiveOpsEventType::BakingPass,
      .sequence = CommandQueue::EventSequenceType::BakingPass,
      .stake = PreFailManager::ObjectiveType::BakingPass,
  });
}

bool HasRunningPass(const EventConfig& season) {
  const PlayerEventData* data = DataOfJoined(season);
  return data && data->hasQualified && season->IsRunning();
}

}  // namespace

SeasonPassEventManager::SeasonPassEventManager() : BaseEventManager(Description()) {
  Events::AddListener(this, &SeasonPassEventManager::OnLevelEvent);
  Events::AddListener(this, &SeasonPassEventManager::OnEventConfigsLoaded);
  Events::AddListener(this, &SeasonPassEventManager::OnPressPlay);
  Events::AddListener(this, &SeasonPassEventManager::OnSceneChanged);
  Events::AddListener(this, &SeasonPassEventManager::OnAuthEvent);
  Events::AddListener(this, &SeasonPassEventManager::OnInAppPurchaseComplete);
  Events::AddListener(this, &SeasonPassEventManager::OnRecordTakenOver);
  ExperimentManager::Instance().Subscribe(
      this, "doubleBadgeEventOverride", [this](const RemoteValue& value) {
        DoubleleBadgeEventOverrides = value.To<std::vector<DoubleBadgeEvent>>();
      });
}

std::shared_ptr<BaseEventCardData> SeasonPassEventManager::GetCardInfo() const {
  return std::make_shared<BaseEventCardData>();
}

std::string SeasonPassEventManager::AnalyticsContext() const {
  return HasPremiumPass() ? "S1" : "S0";
}

// The season, and the player's data of it.

/// A season is listed for as long as the record keeps its data.
bool SeasonPassEventManager::IsEventExpired(const std::string& eventId) const {
  return !FindConfig(eventId);
}

bool SeasonPassEventManager::IsCurrent(const std::string& seasonId) const {
  return CurrentEvent() && CurrentEvent()->Id == seasonId;
}

SeasonPassEventManager::Config SeasonPassEventManager::FindSeason(
    const std::string& seasonId) const {
  if (Config listed = Typed(FindConfig(seasonId))) return listed;
  const Config& cached = _cache.Config();
  return cached && cached->Id == seasonId ? cached : nullptr;
}

/// Prefers the record, which another device may have changed. While the family is switched off, no
/// season ends.
SeasonPassEventManager::Config SeasonPassEventManager::PreviousEvent() const {
  if (!PlayerPersistenceManager::IsPlayerLoaded() || IsFeatureDisabled()) return nullptr;
  const auto& saved = PlayerRecord().activeEvents;
  for (const auto& [id, data] : saved) {
    if (IsCurrent(id) || !HasWon(data) || data.rewardClaimed) continue;
    if (Config season = FindSeason(id); season && season->IsExpired()) return season;
  }
  const Config& cached = _cache.Config();
  return cached && !IsCurrent(cached->Id) && !saved.contains(cached->Id) ? cached : nullptr;
}

SeasonPassEventManager::Config SeasonPassEventManager::CurrentOrPreviousEvent() const {
  Config previous = PreviousEvent();
  return previous ? previous : CurrentEvent();
}

const PlayerEventData* SeasonPassEventManager::CurrentOrPreviousEventData() const {
  Config season = CurrentOrPreviousEvent();
  return season ? DataOf(season->Id) : nullptr;
}

const PlayerEventData* SeasonPassEventManager::CurrentEventData() const {
  return MutableCurrentEventData();
}

PlayerEventData* SeasonPassEventManager::MutableCurrentEventData() const {
  return CurrentEvent() ? DataOfJoined(CurrentEvent()->Id) : nullptr;
}

const PlayerEventData* SeasonPassEventManager::DataOf(const std::string& seasonId) const {
  if (const PlayerEventData* saved = DataOfJoined(seasonId)) return saved;
  return _cache.Config() && _cache.Config()->Id == seasonId ? _cache.Data() : nullptr;
}

bool SeasonPassEventManager::HasPremiumPass() const {
  return CurrentEventData() && CurrentEventData()->hasQualified;
}

void SeasonPassEventManager::CacheCurrentSeason() {
  if (CurrentEventData() && !HasPreviousEvent()) _cache.Keep(*CurrentEvent(), *CurrentEventData());
}

// The life of a season.

bool SeasonPassEventManager::IsEventComplete(const EventConfig& event) const {
  return !event || !event->IsRunning();
}

void SeasonPassEventManager::OnEventActive() {
  if (!PlayerEventData::IsInitialized(CurrentEvent()->Id)) {
    AnalyticsManager::RecordSeasonPassStart(CurrentEvent()->Id);
    PlayerRecord().LevelsCompletedForSeasonPassLevel = 0;  // the last season's
  }
  BaseEventManager::OnEventActive();
  // The player may have seen the end already: before the season was lengthened, or with a wrong
  // clock.
  PlayerEventData& data = *MutableCurrentEventData();
  data.rewardClaimed = false;
  std::erase(data.eventFtues, ToText(LiveOpsEventSequenceType::End));
  if (HasPremiumPass()) GrantPremiumLives();
  CheckPlayerEarnedNextLevel();
  TryPlaySequence(LiveOpsEventSequenceType::Intro);
  RefreshDoubleBadgeEvent();
  GrantWaitingPass();
  if (GameManager::Instance()->IsStartUpCompleted()) LoadTheme();
}

void SeasonPassEventManager::OnEventExpired() {
  Config season = CurrentOrPreviousEvent();
  if (season && ThePlayer().HighestCompletedLevelId() >= season->UnlockLevelId)
    TryPlaySequence(LiveOpsEventSequenceType::End);
  // The season may have been ended early, and another device may know the next one.
  std::int64_t& passEnd = PlayerRecord().PremiumBakingPassExpirationTimeMs;
  if (HasPremiumPass() && !HasRunningPass(GetEventAfterCurrent()))
    passEnd = std::min(passEnd, PlayerClockManager::CurrentEpoch() - 1);
  EndPremiumLives();
  _undisplayedBadges = 0;
  if (UIManager::Exists()) UIManager::Instance()->ClosePopupsOfType<ISeasonPassAddonPopup>();
  BaseEventManager::OnEventExpired();
}

void SeasonPassEventManager::OnEventConfigsLoaded(const EventConfigsLoadedEvent&) {
  bool isPassOn = HasPremiumPass() && CurrentEvent()->IsRunning();
  if (!isPassOn) EndPremiumLives();
  if (HasPreviousEvent()) QueueFarewell();
  DropNeedlessFarewell();
}

/// The player may have taken leave of the season on another device.
void SeasonPassEventManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  _cache.Delete();
  DropNeedlessFarewell();
}

// What the popup has loaded ahead.

void SeasonPassEventManager::AddPreloadedObjects(
    const std::map<std::string, Ref<SceneObject>>& objects) {
  PreloadedKeys.insert(objects.begin(), objects.end());
}

void SeasonPassEventManager::RemoveAllPreloadedKeys() {
  for (const auto& [key, object] : std::exchange(PreloadedKeys, {})) {
    if (object) object->Destroy();
  }
}

// Extensions.

bool SeasonPassExtensions::IsCurrentLevelFinalLevel(const SeasonPassEventManager& manager) {
  auto season = manager.CurrentEvent();
  return season && manager.CurrentEventData() &&
         manager.CurrentEventData()->currentLevelIndex >= season->LevelCount() - 1;
}

int SeasonPassExtensions::GetNextTier(const SeasonPassEventConfig& config) {
  return config.GetTierIndex(PlayerEventData::GetEventData(config.Id).currentLevelIndex + 1);
}
