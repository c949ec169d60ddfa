#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"

// The team event's tutorials, and its end. The reward was already paid by mail.

namespace {

/// A player who already has an order needs no lesson in taking one.
class CheckTeamEventFtueAvailability : public CheckAction {
  FIELDS(CheckAction, ftueIncompleteEvent, _ftueName)

  const std::string* FindEvent() override {
    const auto& event = TeamManager::Instance().TeamEventData();
    if (IsFtueCompleted(_ftueName) || GameManager::IsGameOffline() || !event) return nullptr;
    if (!event->ActiveTask) return &ftueIncompleteEvent;
    ThePlayer().RequestCompleteFTUE(_ftueName, false);
    return nullptr;
  }

  std::string ftueIncompleteEvent, _ftueName = "FTUE_Team_Event";
};
REGISTER(CheckTeamEventFtueAvailability)

/// Also lost when the player has taken an order on another device, and can select none.
class WaitForTeamTaskSelectEvent
    : public WaitOnPopup<TeamTaskSelectedEvent, GuildManagerPopupController> {
  Outlook GetOutlook() const override {
    const auto& event = TeamManager::Instance().TeamEventData();
    return event && event->ActiveTask ? Outlook::Lost : WaitOnPopup::GetOutlook();
  }
};
REGISTER(WaitForTeamTaskSelectEvent)

class GetTeamEventRewardId : public ImmediateAction {
  FIELDS(ImmediateAction, RewardBundleId)

  void Act() override {
    Store(RewardBundleId, PlayerEventManager::Get<TeamEventManager>()->GetRewardBundleId());
  }

  std::string RewardBundleId;
};
REGISTER(GetTeamEventRewardId)

class OpenTeamEventRewardPopup : public OpenPopupAction<ProgressionBonusPopup> {
  FIELDS(OpenPopupAction<ProgressionBonusPopup>)

  void OnEnter(const Finisher& finish) override {
    if (!Orders().LastReward().empty()) return OpenPopupAction::OnEnter(finish);
    Send("FAIL");
    finish();
  }
  void SetUp(ProgressionBonusPopup& popup) override {
    popup.Init(Orders().LastReward(),
               {.occasion = {.type = RewardType::Custom,
                             .custom = Localize("Reward_Event_Food_Truck_Team_Event")},
                .skipTweens = true});
    Orders().ResetRewardMap();
  }
  End EndsWhen() const override { return End::Closed; }

  static TeamEventManager& Orders() { return *PlayerEventManager::Get<TeamEventManager>(); }
};
REGISTER(OpenTeamEventRewardPopup)

/// Ends when the team popup is closed.
class OpenTeamGuildDropDownMenu : public OpenPopupAction<GuildManagerPopupController> {
  FIELDS(OpenPopupAction<GuildManagerPopupController>)

  void SetUp(GuildManagerPopupController& popup) override {
    auto [previousTier, newTier] = PlayerEventManager::Get<TeamEventManager>()->TakeCachedTiers();
    popup.Init(GuildTabType::Leaderboard,
               GuildLeaderboardPanel::OpenTierMenu(previousTier, newTier));
  }
  End EndsWhen() const override { return End::Closed; }
};
REGISTER(OpenTeamGuildDropDownMenu)

}  // namespace
