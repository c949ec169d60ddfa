#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

#include <algorithm>
#include <ranges>

#include "Scripts/Analytics/LiveEvents/RaceAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/LastPrize.h"
#include "Scripts/LiveEvents/SweetMine/OpenTenLayerPopupCommand.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr const char* TEN_LAYER_FTUE = "FTUE_Ten_Layer_Intro";
constexpr const char* TEN_LAYER_POPUP = "FTUE_Ten_Layer_Popup";
constexpr const char* ChestTitle = "Reward_Event_Ten_Layer_Milestone";

void ReadMine(BaseEventConfig& event, const Value& members) {
  auto& mine = static_cast<TenLayerLadderEventConfig&>(event);
  DataConverter::FromDictionary(mine, members);
  if (!mine.RewardBundleId.empty())
    CheckLastPrize(mine, mine.RewardBundleId.rbegin()->first,
                   static_cast<int>(mine.LevelIds.size()));
}

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  auto traits = EventTraitsOf<TenLayerLadderEventConfig, TenLayerLadderEventUpdate>({
      .configKey = "tenLayerLadderEventConfig",
      .feature = TEN_LAYER_LADDER_EVENT,
      .hubKind = EventManagerEvent::TenLayerLadder,
      .notices = {{"TenLayerLadderEventNotice",
                   NoticesController::EventType::TenLayerLadderEventNotice}},
      .mode = MetaGameMode::TLL,
      .notifications =
          {.feature = TEN_LAYER_LADDER_NOTIFICATIONS,
           .announcements =
               {{{StartingNow}, TenLayerLadderEventStart, "LN_Ten_Layer_Ladder_Start"},
                {{EndingOneDay}, TenLayerLadderEventEnding, "LN_Ten_Layer_Ladder_Ending"}}},
      .sceneKind = LiveOpsEventType::TenLayerLadder,
      .sequence = CommandQueue::EventSequenceType::Ladder,
  });
  traits.fillConfig = ReadMine;
  return traits;
}

/// Stored among the event's tutorials while a chest is paid but still closed.
std::string ClosedChest(int milestoneIndex) { return Format("ClosedChest_{0}", milestoneIndex); }

}  // namespace

TenLayerLadderEventManager::TenLayerLadderEventManager()
    : BaseEventManager(Description(),
                       LadderTraits{.layers = 10,
                                    .texts = "Ten_Layer_Ladder",
                                    .staysEnded = true,
                                    .record = AnalyticsManager::RecordTenLayerLadderEvent,
                                    .entered = "enter_ten_layer_ladder_event",
                                    .won = "win_ten_layer_ladder_event"}) {
  Events::AddListener(this, &TenLayerLadderEventManager::OnStartupComplete);
}

std::string TenLayerLadderEventManager::AnalyticsContext() const { return "N00"; }

std::string TenLayerLadderEventManager::GetEventCardIcon() const {
  return Constants::TenLayerLadderEventNoticeIcon;
}

// Milestones.

std::vector<int> TenLayerLadderEventManager::GetMilestones() const {
  if (!CurrentEvent()) return {};
  auto layers = std::views::keys(CurrentEvent()->RewardBundleId);
  return {layers.begin(), layers.end()};
}

int TenLayerLadderEventManager::GetMilestoneNumber(int levelNumber) const {
  std::vector<int> milestones = GetMilestones();
  auto found = std::ranges::find(milestones, levelNumber);
  return found == milestones.end() ? 0 : static_cast<int>(found - milestones.begin()) + 1;
}

std::string TenLayerLadderEventManager::GetRewardBundleIdForLevelNumber(int levelNumber) const {
  if (!CurrentEvent()) return "";
  const auto& rewards = CurrentEvent()->RewardBundleId;
  auto found = rewards.find(levelNumber);
  return found == rewards.end() ? "" : found->second;
}

std::string TenLayerLadderEventManager::GetRewardBundleIdForMilestoneNumber(
    int milestoneNumber) const {
  std::vector<int> milestones = GetMilestones();
  if (milestoneNumber < 1 || milestoneNumber > std::ssize(milestones)) return "";
  return GetRewardBundleIdForLevelNumber(milestones[static_cast<std::size_t>(milestoneNumber - 1)]);
}

std::string TenLayerLadderEventManager::GetRewardBundleId() const {
  if (!IsEventActive()) return "";
  int level = GetLevelDisplayNumber();
  bool isOwed = level > 0 && !IsMilestoneClaimed(GetMilestoneNumber(level) - 1);
  return isOwed ? GetRewardBundleIdForLevelNumber(level) : "";
}

bool TenLayerLadderEventManager::IsMilestoneClaimed(int milestoneIndex) const {
  if (!CurrentEvent()) return false;
  const std::map<int, bool>& claimed = State().claimedMilestones;
  auto found = claimed.find(milestoneIndex);
  return found != claimed.end() && found->second;
}

void TenLayerLadderEventManager::SetMilestoneAsClaimed(int milestoneIndex) {
  if (CurrentEvent()) State().claimedMilestones[milestoneIndex] = true;
}

int TenLayerLadderEventManager::GetClaimedMilestones() const {
  int claimed = 0;
  int all = static_cast<int>(GetMilestones().size());
  while (claimed < all && IsMilestoneClaimed(claimed)) ++claimed;
  return claimed;
}

bool TenLayerLadderEventManager::IsMilestoneOpen(int milestoneIndex) const {
  return IsMilestoneClaimed(milestoneIndex) && !IsFtueComplete(ClosedChest(milestoneIndex));
}

/// Pays a chest at once: the event may be over before the lift is there.
void TenLayerLadderEventManager::OnEventLevelComplete(int levelId, int movesRemaining) {
  ILadderEventManager::OnEventLevelComplete(levelId, movesRemaining);
  if (!IsOnScene()) return;
  int layer = GetLevelDisplayNumber(levelId);
  if (PayMilestone(layer)) SetFtueComplete(ClosedChest(GetMilestoneNumber(layer) - 1));
}

const StoreItem* TenLayerLadderEventManager::PayMilestone(int levelNumber) {
  std::string bundleId = GetRewardBundleIdForLevelNumber(levelNumber);
  int index = GetMilestoneNumber(levelNumber) - 1;
  if (bundleId.empty() || IsMilestoneClaimed(index)) return nullptr;
  SetMilestoneAsClaimed(index);
  const StoreItem* bundle = GiveFreeBundle(bundleId);
  if (!bundle) LogError("PayMilestone", "There is no bundle " + bundleId);
  return bundle;
}

const StoreItem* TenLayerLadderEventManager::ClaimMilestone(int levelNumber) {
  const StoreItem* bundle = PayMilestone(levelNumber);
  int index = GetMilestoneNumber(levelNumber) - 1;
  if (index >= 0 && std::erase(State().eventFtues, ClosedChest(index)) > 0)
    bundle = EconomyManager::Instance().GetBundleInfo(GetRewardBundleIdForLevelNumber(levelNumber));
  if (!bundle) return nullptr;
  UnseenPrizes::Note(bundle->Reward, ChestTitle);
  Events::Raise(PlayerInventoryUpdatedEvent());
  return bundle;
}

/// The end scene shows the last chest. A player who closed the game before it cannot come back
/// there.
void TenLayerLadderEventManager::OnStartupComplete(const StartupCompleteEvent&) {
  if (HasPlayerCompletedEvent()) ShowClosedChests();
}

/// Shows paid chests on the map, to players who cannot enter the mine.
void TenLayerLadderEventManager::ShowClosedChests() {
  for (int layer : GetMilestones()) {
    bool isClosed = IsFtueComplete(ClosedChest(GetMilestoneNumber(layer) - 1));
    const StoreItem* bundle = isClosed ? ClaimMilestone(layer) : nullptr;
    if (bundle) UnseenPrizes::ShowOnMap(bundle->Reward, ChestTitle);
  }
}

void TenLayerLadderEventManager::OnEventExpired() {
  if (!IsOnScene()) ShowClosedChests();
  BaseEventManager::OnEventExpired();
  UIManager::Instance()->ClosePopupsOfType<TenLayerLadderEventPopupController>();
}

// Lanterns.

int TenLayerLadderEventManager::GetLanterns() const {
  return CurrentEvent() ? ThePlayer().GetEventLives(CurrentEvent()->Id) : 0;
}

void TenLayerLadderEventManager::ReplayLivesClock() const {
  ThePlayer().ReplayTenLayerLadderEventLivesClock();
}

// Announcements.

void TenLayerLadderEventManager::ShowPreviewPopup() const {
  ShowPopup<TenLayerLadderEventPopupController>();
}

/// A scene presents the mine the first time. Players who know it get a popup, at the first two
/// starts during an event.
void TenLayerLadderEventManager::Introduce() {
  using Queue = CommandQueue;
  if (!EventGreetings::IsDue(BaseCurrentEvent()->Id)) return;
  EventGreetings::Note(BaseCurrentEvent()->Id);
  if (!IsOneShotFtueComplete(INTRO)) {
    PlayIntroSequence([this] {
      ThePlayer().RequestCompleteFTUE(TEN_LAYER_FTUE, true);
      SetFtueComplete(TEN_LAYER_POPUP);
    });
  } else if (!IsFtueComplete(TEN_LAYER_POPUP)) {
    SetFtueComplete(TEN_LAYER_POPUP);
    auto popup = Make<OpenTenLayerPopupCommand>();
    Announce(popup.Get());
    CommandQueue::Instance().AddCommand(std::move(popup),
                                        GameManager::Instance()->IsStartUpCompleted());
  } else if (!IsFtueComplete(INTRO)) {
    QueueIntroduction(Make<OpenPopupCommandAndInit<TenLayerLadderEventPopupController>>(
        Queue::EventSequenceType::Ladder, nullptr, Queue::CommandType::LIVE_OPS_EVENT_START));
  }
}
