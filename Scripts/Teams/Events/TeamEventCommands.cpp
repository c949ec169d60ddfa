#include "Scripts/Teams/Events/TeamEventCommands.h"

#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/EventTutorialCommand.h"
#include "Scripts/Teams/Boards/GuildLeaderboardPanel.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"
#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"
#include "Scripts/Teams/Orders/GuildSuggestedOrder.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

using CommandType = CommandQueue::CommandType;
using EventSequenceType = CommandQueue::EventSequenceType;

namespace {

Ref<GuildManagerPopupController> OpenTeamPopup() {
  return UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
}

/// Expires as soon as it is not wanted any more.
class PassingCommand : public TimedCommand {
 public:
  bool CanExecute() const final {
    if (!IsWanted()) const_cast<PassingCommand*>(this)->SetExpired(true);
    return !IsExpired() && IsPlayerFree();
  }

 private:
  virtual bool IsWanted() const = 0;
  virtual bool IsPlayerFree() const = 0;
};

/// Ends with the popup that follows the order's own.
class OrderCompleteCommand : public PassingCommand {
 public:
  explicit OrderCompleteCommand(TeamEventTask order) : _order(std::move(order)) {}

  std::string ClassName() const override { return "OpenGuildOrderCompletePopup"; }
  CommandType Type() const override { return CommandType::USER_DRIVEN_HIGH_PRIORITY; }
  void Execute() override {
    TimedCommand::Execute();
    if (Ref<GuildManagerPopupController> team = OpenTeamPopup()) team->OnCancel();
    UIManager::Instance()->OpenPopup<GuildOrderCompletePopupController>(
        [self = Ref(this)](const Ref<GuildOrderCompletePopupController>& popup) {
          if (self) self->Begin(popup);
        });
  }
  void Complete() override {
    Events::RemoveListener(this, &OrderCompleteCommand::OnPopupEvent);
    TimedCommand::Complete();
  }

 protected:
  bool IsAbandoned() const override { return _isShown && OpenPopupCount() == 0; }

 private:
  /// While the command waited, the order may have been turned in, or its time may have run out.
  bool IsWanted() const override {
    const auto& event = TeamManager::Instance().TeamEventData();
    bool isHeld = !event || (event->ActiveTask && event->ActiveTask->Name == _order.Name);
    return TeamManager::Instance().HasTeam() && isHeld && !_order.IsLate();
  }
  /// Only the team popup may be open.
  bool IsPlayerFree() const override {
    return IsOnMapScene() && !QuestManager::Instance().InQuestSequence() &&
           OpenPopupCount() == (OpenTeamPopup() ? 1 : 0);
  }

  void Begin(const Ref<GuildOrderCompletePopupController>& popup) {
    if (!popup) return Complete();
    _popup = popup;
    _isShown = true;
    Events::AddListener(this, &OrderCompleteCommand::OnPopupEvent);
    popup->Init(_order);
  }

  void OnPopupEvent(const PopupEvent& event) {
    if (event.Type != PopupEvent::EventType::ClosePopup) return;
    if (_popup && event.PopupController == _popup) {
      _hasLedOn = _popup->LeadsOn();
      if (!_hasLedOn) CommandQueueHelpers::CompleteAfterPopup(this);
      return;
    }
    // Only popups after the order's own count, not the team popup that closed before.
    PopupController* closed = event.PopupController.OrNull();
    if (_hasLedOn && (dynamic_cast<GuildManagerPopupController*>(closed) ||
                      dynamic_cast<MessagePopupController*>(closed)))
      CommandQueueHelpers::CompleteAfterPopup(this);
  }

  TeamEventTask _order;
  Ref<GuildOrderCompletePopupController> _popup;
  bool _isShown = false, _hasLedOn = false;
};

class SuggestionCommand : public PassingCommand {
 public:
  std::string ClassName() const override { return "SuggestOrderCommand"; }
  CommandType Type() const override { return CommandType::USER_DRIVEN_LOW_PRIORITY; }
  void Execute() override {
    TimedCommand::Execute();
    Pause();
    // The answer can come during the call.
    Events::AddListener(this, &SuggestionCommand::OnComplete);
    Events::Raise(SuggestOrderEvent());
  }
  void Complete() override {
    Events::RemoveListener(this, &SuggestionCommand::OnComplete);
    TimedCommand::Complete();
  }

 protected:
  /// Without a card on the map, nobody answers.
  bool IsAbandoned() const override { return !World::FindAny<GuildSuggestedOrder>(); }

 private:
  static Ref<TeamEventManager> Orders() { return PlayerEventManager::Get<TeamEventManager>(); }
  bool IsWanted() const override {
    return !Orders() || !Orders()->CurrentEvent() || !Orders()->CurrentEvent()->IsExpired();
  }
  bool IsPlayerFree() const override {
    return !GameManager::IsGameOffline() && Orders() && Orders()->CurrentEvent() &&
           Orders()->CanSuggestOrder() && IsOnMapScene() && OpenPopupCount() == 0;
  }

  void OnComplete(const CompleteSuggestionEvent&) { Complete(); }
};

class TallyCommand : public TimedCommand {
 public:
  std::string ClassName() const override { return "TallyCoinsCommand"; }
  CommandType Type() const override { return CommandType::SERVER_DRIVEN_ACTION; }
  /// Below a popup or in a level, nobody would see the coins arrive.
  bool CanExecute() const override { return IsOnMapScene() && NoPopupsOpen(); }
  void Execute() override {
    Events::Raise(TallyCoins());
    Complete();
  }
};

}  // namespace

void TeamEventCommands::Queue(Owner<AbstractCommand> command) {
  bool isFree = GameManager::Instance()->IsStartUpCompleted() && MapController::Exists() &&
                MapController::Instance()->MapIsReady();
  CommandQueue::Instance().AddCommand(std::move(command), isFree,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

Owner<AbstractCommand> TeamEventCommands::OpenGuildOrderCompletePopup(TeamEventTask order) {
  return Make<OrderCompleteCommand>(std::move(order));
}

Owner<AbstractCommand> TeamEventCommands::OpenGuildMilestonePopup(RewardMap rewardMap) {
  return MakeOpenPopupCommand<GuildMilestoneRewardPopupController>(
      {.name = "OpenGuildMilestonePopup", .type = CommandType::USER_DRIVEN_HIGH_PRIORITY},
      [=](GuildMilestoneRewardPopupController& popup) { popup.Init(rewardMap); });
}

Owner<AbstractCommand> TeamEventCommands::OpenGuildDropdownMenu(int previousTier, int newTier) {
  return MakeOpenPopupCommand<GuildManagerPopupController>(
      {.name = "OpenGuildDropdownMenu",
       .type = CommandType::USER_DRIVEN_HIGH_PRIORITY,
       .waitsForPlayer = true},
      [=](GuildManagerPopupController& popup) {
        popup.Init(GuildTabType::Leaderboard,
                   GuildLeaderboardPanel::OpenTierMenu(previousTier, newTier));
      });
}

Owner<AbstractCommand> TeamEventCommands::TriggerTeamEventFtueCommand(
    Asset<Template> sequence, CommandQueue::CommandType type) {
  return Make<EventTutorialCommand>("TriggerTeamEventFtueCommand", std::move(sequence), type,
                                    EventSequenceType::Guild);
}

Owner<AbstractCommand> TeamEventCommands::SuggestOrderCommand() {
  auto command = Make<SuggestionCommand>();
  command->SetOverridingSubPriority(1);
  return command;
}

Owner<AbstractCommand> TeamEventCommands::TallyCoinsCommand() { return Make<TallyCommand>(); }
