#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"

#include <algorithm>

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/Analytics/LiveEvents/HotStreakAnalytics.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreak5LevelsEventAnimationHelper.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakPopups.h"

namespace {

constexpr const char* HOT_STREAK_FTUE = "FTUE_Hot_Streak_Intro";   // once for each player
constexpr const char* HOT_STREAK_POPUP = "FTUE_Hot_Streak_Popup";  // once in each event
constexpr const char *PANCAKE_ITEM = "PANCAKE_ITEM", *BELLJAR_ITEM = "BELLJAR_ITEM";

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<HotStreakEventConfig, HotStreakEventUpdate>({
      .configKey = "hotStreakEventConfig",
      .feature = HOT_STREAK_EVENT,
      .hubKind = EventManagerEvent::Hotstreak,
      .notices = {{"HotStreakEventNotice", NoticesController::EventType::HotStreakEventNotice},
                  {"HotStreak5LevelsEventNotice",
                   NoticesController::EventType::HotStreakEventNoticeBoosterBonanza}},
      .hidesUnknownLooks = true,
      .mode = MetaGameMode::HOT_STREAK,
      .notifications =
          {.feature = HOT_STREAK_NOTIFICATIONS,
           .announcements =
               {{{StartingNow}, HotStreakEventStart, "LN_Win_X_In_A_Row_Start"},
                {{Ending12Hours, EndingOneDay}, HotStreakEventEnding, "LN_Win_X_In_A_Row_Ending"}},
           .hasSecondWording = true},
      .sceneKind = LiveOpsEventType::HotStreak,
      .sequence = CommandQueue::EventSequenceType::Streak,
      .stake = PreFailManager::ObjectiveType::Streak,
  });
}

bool Counts() { return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::HOT_STREAK); }

bool IsInLevel() {
  return GameSceneManager::Exists() &&
         GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
}

int TopTier(const HotStreakEventConfig& event) { return static_cast<int>(event.Tiers.size()); }

void RecordLevel(const HotStreakEventConfig& event, LevelEvent::EventType type,
                 const std::string& attemptId, int movesRemaining, int tier, int previousTier) {
  AnalyticsManager::RecordHotStreakEvent({.Type = type,
                                          .LevelAttemptId = attemptId,
                                          .MovesRemaining = movesRemaining,
                                          .Tiers = TopTier(event),
                                          .ConfigTierLoss = event.TierLoss,
                                          .CurrentTier = tier,
                                          .PreviousTier = previousTier});
}

}  // namespace

HotStreakEventManager::HotStreakEventManager() : BaseEventManager(Description()) {
  Events::AddListener(this, &HotStreakEventManager::OnLevelEvent);
}

// The tiers.

PlayerEventData* HotStreakEventManager::Saved() const { return DataOfJoined(CurrentEvent()); }

int HotStreakEventManager::CurrentTier() const {
  if (!Saved()) return 0;
  return IsInLevel() ? _previousTier : Saved()->maxEventLevel;
}

std::optional<HotStreakTierBonus> HotStreakEventManager::GetHotStreakTierBonus() const {
  int tier = Saved() ? std::min(Saved()->maxEventLevel, TopTier(*CurrentEvent())) : 0;
  if (tier < 1) return std::nullopt;
  return CurrentEvent()->Tiers[static_cast<std::size_t>(tier - 1)];
}

RewardMap HotStreakEventManager::GetItemsLost() const {
  if (!Saved() || _previousTier < 1) return {};
  return {{HasFiveLevels() ? BELLJAR_ITEM : PANCAKE_ITEM, CurrentTier()}};
}

bool HotStreakEventManager::IsShown() const { return IsPreviewActive() || IsEventActive(); }

std::string HotStreakEventManager::AnalyticsContext() const {
  return "H" + EventContextInfo::Digit(CurrentEvent()->EventVariant) + ToText(CurrentTier());
}

// Levels.

void HotStreakEventManager::OnLevelEvent(const LevelEvent& event) {
  using enum LevelEvent::EventType;
  if (!Counts() || !CurrentEvent()) return;
  if (event.Type == Start) {
    ApplyTierLoss();
    RecordLevel(*CurrentEvent(), Start, event.LevelAttemptId, event.MovesRemaining, _previousTier,
                _previousTier);
  } else if (event.Type == Fail || event.Type == Quit) {
    RecordLevel(*CurrentEvent(), event.Type, event.LevelAttemptId, event.MovesRemaining,
                GetCurrentEventLevel(), _previousTier);
  }
}

/// Saves the loss at once: closing the game in the level is a loss.
void HotStreakEventManager::ApplyTierLoss() {
  _currentTierAnimationPlayed = false;
  _previousTier = GetCurrentEventLevel();
  if (!Saved()) return;
  Saved()->maxEventLevel = std::max(0, _previousTier - CurrentEvent()->TierLoss);
  ThePlayer().DataSync();
}

void HotStreakEventManager::OnEventLevelComplete(int, int movesRemaining) {
  if (!Counts() || !Saved()) return;
  int tier = std::min(std::max(0, _previousTier + 1), TopTier(*CurrentEvent()));
  Saved()->maxEventLevel = tier;
  RaiseEventUpdate();
  RecordLevel(*CurrentEvent(), LevelEvent::EventType::LevelComplete,
              AnalyticsManager::LevelAttemptId(), movesRemaining, tier, _previousTier);
}

// Beginning and end.

void HotStreakEventManager::OnEventActive() {
  BaseEventManager::OnEventActive();
  Introduce();
  // New configurations may come during a level, whose start took the player's tiers. A streak that
  // begins only now has lost none.
  bool isSame = std::exchange(_streakId, CurrentEvent()->Id) == CurrentEvent()->Id;
  if (!IsInLevel() || !isSame) _previousTier = GetCurrentEventLevel();
  Events::AddListener(this, &HotStreakEventManager::OnTierOpened);
}

void HotStreakEventManager::OnEventExpired() {
  BaseEventManager::OnEventExpired();
  MetaGameModeUtils::RefreshMetaGameMode();
  Events::RemoveListener(this, &HotStreakEventManager::OnTierOpened);
}

void HotStreakEventManager::OnTierOpened(const HotStreakTierOpenAnimationUpdateEvent& event) {
  _currentTierAnimationPlayed = event.WasAnimationPlayed;
}

/// A scene introduces the first event. Later ones only open their popup, once.
void HotStreakEventManager::Introduce() {
  if (_introduction.IsPending()) return;
  if (!IsFtueCompleted(HOT_STREAK_FTUE)) {
    std::vector<Owner<AbstractCommand>> popup;
    popup.push_back(MakePopupCommand());
    Announce(PlayerEventManager::Instance()->InitEventSequence(
        LiveOpsEventType::HotStreak, LiveOpsEventSequenceType::Intro,
        CommandQueue::CommandType::LIVE_OPS_EVENT_START, _introduction.Await([self = Ref(this)] {
          ThePlayer().RequestCompleteFTUE(HOT_STREAK_FTUE, false);
          if (self && self->CurrentEvent()) self->SetFtueComplete(HOT_STREAK_POPUP);
        }),
        std::move(popup)));
  } else if (!IsFtueComplete(HOT_STREAK_POPUP)) {
    SetFtueComplete(HOT_STREAK_POPUP);
    CommandQueue::Instance().AddCommand(MakePopupCommand(),
                                        GameManager::Instance()->IsStartUpCompleted());
  }
}

Owner<AbstractCommand> HotStreakEventManager::MakePopupCommand() const {
  auto open = [](const char* name, const Class& popup) {
    return Make<OpenEventPopupCommand>(
        OpenPopupCommand::Kind{name, CommandQueue::CommandType::LIVE_OPS_EVENT_START},
        CommandQueue::EventSequenceType::Streak, popup);
  };
  return HasFiveLevels()
             ? open("OpenHotStreak5LevelsPopupCommand",
                    Class::Of<HotStreak5LevelsEventPopupController>())
             : open("OpenHotStreakPopupCommand", Class::Of<HotStreakEventPopupController>());
}
