#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/Analytics/LiveEvents/RaceAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/LastPrize.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

namespace {

const ContentNeeds needs("progressEventConfig",
                         {"ProgressRewards/LevelProgress", "ProgressRewards/RewardBundleId"});
const ContentUse lastPrize("progressEventConfig", [](const Value& config) {
  const Value& last = config["TotalLevelCount"];
  auto isLast = [&](const Value& prize) { return prize["LevelProgress"] == last; };
  if (std::ranges::none_of(config["ProgressRewards"].Items(), isLast))
    ContentCheck::Running()->Complain(last, "the last level needs a prize");
});

constexpr const char* INTRO = "Intro";

void ReadPlate(BaseEventConfig& event, const Value& members) {
  auto& plate = static_cast<ProgressEventConfig&>(event);
  DataConverter::FromDictionary(plate, members);
  for (const ProgressEventReward& reward : plate.ProgressRewards)
    CheckLastPrize(plate, reward.LevelProgress, plate.TotalLevelCount);
}

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  auto traits = EventTraitsOf<ProgressEventConfig, ProgressEventUpdate>({
      .configKey = "progressEventConfig",
      .feature = PROGRESS_EVENT,
      .hubKind = EventManagerEvent::Progress,
      .notices = {{"ProgressEventNotice", NoticesController::EventType::ProgressEventNotice},
                  {"ProgressRepeatableEventNotice",
                   NoticesController::EventType::ProgressEventNoticeCookieStack}},
      .mode = MetaGameMode::PROGRESS,
      .notifications = {.feature = PROGRESS_NOTIFICATIONS,
                        .announcements = {{{StartingNow}, ProgressEventStart, "LN_Progress_Start"},
                                          {{EndingOneDay, Ending12Hours},
                                           ProgressEventEnding,
                                           "LN_Progress_Ending"}},
                        .hasSecondWording = true},
      .sceneKind = LiveOpsEventType::Progress,
      .sequence = CommandQueue::EventSequenceType::Progress,
  });
  traits.fillConfig = ReadPlate;
  return traits;
}

bool Counts() { return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::PROGRESS); }

}  // namespace

ProgressEventManager::ProgressEventManager() : BaseEventManager(Description()) {
  Events::AddListener(this, &ProgressEventManager::RewardsCheckedResponse);
}

PlayerEventData* ProgressEventManager::Saved() const { return DataOfJoined(CurrentEvent()); }

MetaGameMode ProgressEventManager::ActiveMode() const {
  return HasPlayerCompletedEvent() ? MetaGameMode{} : BaseEventManager::ActiveMode();
}

std::string ProgressEventManager::AnalyticsContext() const {
  return "X" + EventContextInfo::Digit(GetEventVariant()) + "0";
}

// Rewards.

const ProgressEventReward* ProgressEventManager::CurrentReward() const {
  if (!Saved()) return nullptr;
  const auto& rewards = CurrentEvent()->ProgressRewards;
  auto found =
      std::ranges::find(rewards, Saved()->maxEventLevel, &ProgressEventReward::LevelProgress);
  return found == rewards.end() ? nullptr : &*found;
}

std::string ProgressEventManager::GetRewardBundleId() const {
  const ProgressEventReward* reward = CurrentReward();
  return reward ? reward->RewardBundleId : "";
}

std::vector<RewardMap> ProgressEventManager::CheckRewards() {
  if (!Saved()) return {};
  const ProgressEventReward* reward = CurrentReward();
  if (reward && Saved()->progress.emplace(ToText(reward->LevelProgress), 0).second)
    Events::Raise(RewardsCheckedEvent());
  WithdrawRewardPopup();
  return UnseenPrizes::Of(CurrentEvent()->RewardTitle());
}

/// One popup shows all rewards, so another that still waits would open for nothing.
void ProgressEventManager::WithdrawRewardPopup() {
  if (_rewardPopup) _rewardPopup->SetExpired(true);
}

// A won level.

void ProgressEventManager::OnEventLevelComplete(int, int) {
  if (!Counts() || !Saved()) return;
  // A player who goes straight on has not been shown the last reward.
  if (IsRoundFull()) BeginNextRound();
  ++Saved()->maxEventLevel;
  const ProgressEventReward* reward = CurrentReward();
  if (!reward) return;
  if (!EconomyManager::Instance().GetBundleInfo(reward->RewardBundleId))
    return LogError("OnEventLevelComplete", "Progress event reward not found");
  _beginsAnewOnceShown = IsRoundFull();
  WithdrawRewardPopup();
  _rewardPopup = InitEventPopupCommand({}, CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);
  UnseenPrizes::Give(reward->RewardBundleId, CurrentEvent()->RewardTitle());
  Events::Raise(PlayerInventoryUpdatedEvent());
}

bool ProgressEventManager::IsEventComplete(const EventConfig& event) const {
  return PlayerEventData::IsInitialized(event->Id) && CurrentEvent() &&
         !CurrentEvent()->Repeatable &&
         PlayerEventData::GetEventData(event->Id).maxEventLevel >= Typed(event)->TotalLevelCount;
}

void ProgressEventManager::OnEventComplete() {
  if (Counts()) AnalyticsManager::RecordProgressEvent("win_progress_event", CurrentEvent()->Id);
  BaseEventManager::OnEventComplete();
}

// Rounds of a repeatable event.

bool ProgressEventManager::IsRoundFull() const {
  return Saved() && CurrentEvent()->Repeatable &&
         Saved()->maxEventLevel >= CurrentEvent()->TotalLevelCount;
}

void ProgressEventManager::BeginNextRound() {
  _beginsAnewOnceShown = false;
  if (!Saved()) return;
  Saved()->maxEventLevel = 0;
  Saved()->progress.clear();
  RaiseEventUpdate();
}

void ProgressEventManager::RewardsCheckedResponse(const RewardsCheckedEvent&) {
  if (_beginsAnewOnceShown) BeginNextRound();
}

// Beginning.

void ProgressEventManager::OnEventActive() {
  BaseEventManager::OnEventActive();
  Introduce();
  // The game was closed before the last reward was shown.
  if (IsRoundFull() && !_beginsAnewOnceShown) BeginNextRound();
}

/// A scene introduces the first event of a look. Later ones only open their popup, once.
void ProgressEventManager::Introduce() {
  if (!IsOneShotFtueComplete(INTRO)) return PlayIntroSequence();
  if (IsFtueComplete(INTRO) || _invitation.IsPending()) return;
  InitEventPopupCommand(_invitation.Await([self = Ref(this)] {
    if (self && self->Saved()) self->SetFtueComplete(INTRO);
  }),
                        CommandQueue::CommandType::LIVE_OPS_EVENT_START);
}

void ProgressEventManager::PlayIntroSequence() {
  if (_story.IsPending()) return;
  Announce(PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType::Progress, LiveOpsEventSequenceType::Intro,
      CommandQueue::CommandType::LIVE_OPS_EVENT_START, _story.Await([self = Ref(this)] {
        if (!self || !self->Saved()) return;
        self->SetOneShotFtueComplete(INTRO);
        self->SetFtueComplete(INTRO);
        AnalyticsManager::RecordProgressEvent("enter_progress_event", self->CurrentEvent()->Id);
      })));
}
