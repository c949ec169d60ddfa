#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"

#include <algorithm>
#include <limits>

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"

namespace {

const ContentNeeds needs("firstTryTreasuresEventConfig",
                         {"Tiers", "Tiers/MedalsCount", "Tiers/RewardBundleId"});

constexpr const char* TreasureTitle = "First_Try_Treasures_Event_Reward";

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<FirstTryTreasuresEventConfig, FirstTryTreasuresEventUpdate>({
      .configKey = "firstTryTreasuresEventConfig",
      .feature = FIRST_TRY_TREASURES_EVENT,
      .hubKind = EventManagerEvent::FirstTryTreasures,
      .notices = {{"FirstTryTreasuresEventNotice",
                   NoticesController::EventType::FirstTryTreasuresNotice}},
      .mode = MetaGameMode::FTT,
      .notifications = {.feature = FIRST_TRY_TREASURES_NOTIFICATIONS,
                        .announcements = {{{StartingNow},
                                           FirstTryTreasuresEventStart,
                                           "LN_FirstTryTreasures_Start_0"},
                                          {{Ending12Hours, EndingOneDay},
                                           FirstTryTreasuresEventEnding,
                                           "LN_FirstTryTreasures_Ending_0"}},
                        .variants = 2},
      .sceneKind = LiveOpsEventType::FirstTryTreasures,
      .sequence = CommandQueue::EventSequenceType::FirstTryTreasures,
      .stake = PreFailManager::ObjectiveType::FirstTryTreasures,
  });
}

}  // namespace

FirstTryTreasuresEventManager::FirstTryTreasuresEventManager() : BaseEventManager(Description()) {
  Events::AddListener(this, &FirstTryTreasuresEventManager::OnLevelEvent);
  Events::AddListener(this, &FirstTryTreasuresEventManager::OnLeaveLevel);
  Events::AddListener(this, &FirstTryTreasuresEventManager::OnStartupComplete);
}

/// Always names the current event.
void FirstTryTreasuresEventManager::RaiseEventUpdate(const EventConfig&) const {
  BaseEventManager::RaiseEventUpdate();
}

PlayerEventData* FirstTryTreasuresEventManager::CurrentEventData() const {
  return DataOfJoined(BaseCurrentEvent());
}

std::shared_ptr<const FirstTryTreasuresEventConfig> FirstTryTreasuresEventManager::OrCurrent(
    const EventConfig& event) const {
  return event ? Typed(event) : CurrentEvent();
}

// The chests.

namespace {

FirstTryTreasuresTier ChestOf(const FirstTryTreasuresEventConfig& event, int tierIndex) {
  if (event.Tiers.empty()) return {};
  return event.Tiers[std::clamp<std::size_t>(tierIndex, 0, event.Tiers.size() - 1)];
}

}  // namespace

int FirstTryTreasuresEventManager::TierConfigIndexForTierIndex(int tierIndex) const {
  auto event = CurrentEvent();
  int last = event ? static_cast<int>(event->Tiers.size()) - 1 : 0;
  return std::max(0, std::min(tierIndex, last));
}

FirstTryTreasuresTier FirstTryTreasuresEventManager::TierConfig(int tierIndex) const {
  return CurrentEvent() ? ChestOf(*CurrentEvent(), tierIndex) : FirstTryTreasuresTier();
}

FirstTryTreasuresTier FirstTryTreasuresEventManager::CurrentTierConfig() const {
  const PlayerEventData* data = CurrentEventData();
  return TierConfig(data ? data->tierIndex : 0);
}

int FirstTryTreasuresEventManager::MaxTierNumber(const EventConfig& event) const {
  auto hunt = OrCurrent(event);
  constexpr int WithoutEnd = std::numeric_limits<int>::max();
  if (!hunt || hunt->Tiers.empty()) return 0;
  int listed = static_cast<int>(hunt->Tiers.size());
  bool isEndless = hunt->RepeatsCount < 0 || hunt->RepeatsCount > WithoutEnd - listed;
  return isEndless ? WithoutEnd : hunt->RepeatsCount + listed;
}

bool FirstTryTreasuresEventManager::LastTierExceeded(const EventConfig& event) const {
  auto hunt = OrCurrent(event);
  return !hunt || PlayerEventData::GetEventData(hunt->Id).tierIndex >= MaxTierNumber(hunt);
}

bool FirstTryTreasuresEventManager::CanAdvanceToNextTier(const EventConfig& event) const {
  auto hunt = OrCurrent(event);
  if (!hunt || !PlayerEventData::IsInitialized(hunt->Id)) return false;
  const PlayerEventData& data = PlayerEventData::GetEventData(hunt->Id);
  int needed = ChestOf(*hunt, data.tierIndex).MedalsCount;
  // A chest that needs no medals would open again and again.
  bool isRepeated = data.tierIndex >= std::ssize(hunt->Tiers);
  return data.badges >= needed && (needed > 0 || !isRepeated);
}

int FirstTryTreasuresEventManager::GetCurrentIteration() const {
  const PlayerEventData* data = CurrentEventData();
  if (!BaseCurrentEvent()) return 0;
  return std::max(1, data ? data->tierIndex - 2 : 1);  // three chests are the first round
}

bool FirstTryTreasuresEventManager::IsEventComplete(const EventConfig& event) const {
  if (MaxTierNumber(event) == 0) return true;
  return PlayerEventData::IsInitialized(event->Id) && LastTierExceeded(event) &&
         !CanAdvanceToNextTier(event);
}

// Levels.

bool FirstTryTreasuresEventManager::IsCounting() const {
  return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::FTT) &&
         !MetaGameModeUtils::IsLadderEventOnScene() && CurrentEventData() &&
         !IsEventComplete(BaseCurrentEvent());
}

void FirstTryTreasuresEventManager::OnLevelEvent(const LevelEvent& event) {
  if (!IsCounting()) return;
  PlayerEventData& data = *CurrentEventData();
  switch (event.Type) {
    case LevelEvent::EventType::Start:
      return OnLevelStart(event.LevelAttemptId);
    case LevelEvent::EventType::Success:
      data.resetMedals = false;
      return;
    case LevelEvent::EventType::Fail:
    case LevelEvent::EventType::Quit:
      if (data.badges == 0) return;
      data.resetMedals = true;
      return OnResetMedals();
    default:
      return;
  }
}

/// A level counts as lost until it is won: closing the game saves no medals.
void FirstTryTreasuresEventManager::OnLevelStart(const std::string& attemptId) {
  ResetTally();
  _schedulePopupWithCommand = false;
  if (CurrentEventData()->resetMedals) ResetProgress();
  PlayerEventData& data = *CurrentEventData();
  data.resetMedals = true;
  Record record = Describe(Record::EventType::progress_start);
  record.CurrentProgress = data.badges + 1;
  AnalyticsManager::RecordFirstTimeWinStreakEvent(record, attemptId);
}

void FirstTryTreasuresEventManager::OnLeaveLevel(const ExitBoardSceneEvent&) {
  if (IsCounting() && std::exchange(_schedulePopupWithCommand, false)) ShowPopupWithCommand();
}

void FirstTryTreasuresEventManager::OnEventLevelComplete(int, int) {
  if (!IsCounting()) return;
  CurrentEventData()->badges += MedalsEarned;
  _collectedMedalsInCurrentPlay += MedalsEarned;
  AnalyticsManager::RecordFirstTimeWinStreakEvent(Describe(Record::EventType::progress_made));
  if (CanAdvanceToNextTier()) ShowPopupWithCommand();
  RaiseEventUpdate();
}

RewardMap FirstTryTreasuresEventManager::GetItemsLost() const {
  const PlayerEventData* data = CurrentEventData();
  bool isAtStake = data && data->badges > 0 && !BaseCurrentEvent()->IsExpired() &&
                   PlayerRecord().CurrentLevelAttempts == 1;
  return isAtStake ? RewardMap{{FIRST_TRY_TREASURES_MEDALS, data->badges}}
                   : EventFamily::GetItemsLost();
}

// The popup.

void FirstTryTreasuresEventManager::OnEventActive() {
  BaseEventManager::OnEventActive();
  if (EventGreetings::IsDue(BaseCurrentEvent()->Id)) ShowPopupWithCommand();
}

RewardMap FirstTryTreasuresEventManager::ApplyRewardsForCurrentTier() {
  const StoreItem* bundle = GiveFreeBundle(CurrentTierConfig().RewardBundleId);
  if (!bundle) return {};
  UnseenPrizes::Note(bundle->Reward, TreasureTitle);
  return bundle->Reward;
}

void FirstTryTreasuresEventManager::AdvanceToNextTier() {
  if (CanAdvanceToNextTier()) {
    AnalyticsManager::RecordFirstTimeWinStreakEvent(Describe(Record::EventType::prize_win));
    PlayerEventData& data = *CurrentEventData();
    data.badges -= CurrentTierConfig().MedalsCount;
    ++data.tierIndex;
    ThePlayer().DataSync();
  }
  RaiseEventUpdate();
}

// Full chests that are still closed when the event ends.

void FirstTryTreasuresEventManager::OnEventExpired() {
  while (CanAdvanceToNextTier()) {
    UnseenPrizes::ShowOnMap(ApplyRewardsForCurrentTier(), TreasureTitle);
    AdvanceToNextTier();
  }
  BaseEventManager::OnEventExpired();
}

bool FirstTryTreasuresEventManager::IsEventExpired(const std::string& eventId) const {
  EventConfig event = FindConfig(eventId);
  return !event || (event->IsExpired() && !CanAdvanceToNextTier(event));
}

/// Pays full chests of an event that ended while the game was closed. The next event may already be
/// the current one.
void FirstTryTreasuresEventManager::OnStartupComplete(const StartupCompleteEvent&) {
  if (IsFeatureDisabled()) return;
  for (const auto& [eventId, data] : PlayerRecord().activeEvents) {
    EventConfig event = FindConfig(eventId);
    if (!event || !event->IsExpired() || !CanAdvanceToNextTier(event)) continue;
    MakeCurrent(event);
    return OnEventExpired();
  }
}

/// Opened chests are never lost.
void FirstTryTreasuresEventManager::ResetProgress() {
  PlayerEventData* data = CurrentEventData();
  if (!data) return;
  AnalyticsManager::RecordFirstTimeWinStreakEvent(Describe(Record::EventType::progress_lost));
  data->resetMedals = false;
  data->badges = 0;
  RaiseEventUpdate();
}

FirstTryTreasuresEventManager::Record FirstTryTreasuresEventManager::Describe(
    Record::EventType type) const {
  const PlayerEventData& data = *CurrentEventData();
  FirstTryTreasuresTier chest = CurrentTierConfig();
  return {.CurrentTier = data.tierIndex + 1,
          .RequiredWins = chest.MedalsCount,
          .CurrentProgress = data.badges,
          .PrizeBundle = chest.RewardBundleId,
          .EvtType = type,
          .EventId = BaseCurrentEvent()->Id,
          .CurrentIteration = GetCurrentIteration()};
}
