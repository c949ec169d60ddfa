#include "Scripts/Teams/Orders/GuildOrdersPanel.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildOrderCardAddon.h"
#include "Scripts/Teams/Orders/GuildOrderListComponent.h"
#include "Scripts/Teams/Orders/GuildPersonalLogListComponent.h"
#include "Scripts/Teams/Orders/TeamEventRecord.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(GuildOrdersPanel)

namespace Standing = TeamEventDataExtensions;

namespace {

/// Orders that cost no coins.
int FreeOrdersLeft() {
  return TeamEventRecord()->MaxTasksPerUser -
         Standing::GetCompletedTaskCount(TeamEventRecord().get());
}
bool HasOrdersLeft() { return Standing::GetRemainingTaskCount(TeamEventRecord().get()) > 0; }

/// Whether the player's order is filled. It then has no holder: its popup comes, or the next record
/// tells whether it was delivered.
bool IsDeliveryAwaited() {
  const auto& event = TeamEventRecord();
  return event && event->ActiveTask && !event->ActiveTask->IsClaimedByPlayer();
}

/// A member who has left the team keeps their order until the next record.
bool IsHolderKnown(const TeamEventTask& order) {
  if (order.TaskStatus() != TeamEventTask::Status::Friend) return true;
  const auto& team = TeamManager::Instance().TeamData();
  if (team && team->FindMember(order.ClaimedByUserId)) return true;
  DebugLog::LogWarning("TeamMember not found for user id: " + order.ClaimedByUserId);
  return false;
}

std::vector<TeamEventTask> ShownOrders() {
  std::vector<TeamEventTask> orders = TeamEventRecord()->AvailableTasks();
  if (TeamEventRecord()->ActiveTask && !orders.empty())
    orders.back() = *TeamEventRecord()->ActiveTask;
  std::erase_if(orders, std::not_fn(IsHolderKnown));
  return orders;
}

}  // namespace

void GuildOrdersPanel::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildOrdersPanel::OnEventUpdate);
  _spinner->SetActive(_isCalling);
  Refresh();
  StartEventTimer();
  StartRoutine(&GuildOrdersPanel::AskForDelivery);
}

/// Asks for the record again if the team popup's own look at it has failed. The pauses grow,
/// because the line may be slow, or the back end busy.
Task<> GuildOrdersPanel::AskForDelivery() {
  constexpr double FirstPause = 5, LongestPause = 40;  // seconds
  for (double pause = FirstPause;;) {
    co_await Seconds(pause);
    pause = IsDeliveryAwaited() ? std::min(2 * pause, LongestPause) : FirstPause;
    if (IsDeliveryAwaited()) TeamManager::Instance().GetTeamEventData();
  }
}

void GuildOrdersPanel::SetPanorama(const std::string& sprite) {
  ContentManager::Instance()->GetSprite(_pano, sprite);
}

Ref<SceneObject> GuildOrdersPanel::FindForTutorial(const std::string& part) {
  if (part == "OrderInfoPanel") return _detailParent;
  return _orders.empty() ? nullptr : _orders.front()->Object();
}

void GuildOrdersPanel::Refresh() {
  if (!TeamEventRecord()) return;
  RefreshOrders();
  RefreshPersonalLog();
  RefreshInstruction();
  RefreshTeamScore();
  Select(_selected);
}

// The lists.

/// Changes existing rows in place. If their number differs, also because some are still being made,
/// makes all again.
void GuildOrdersPanel::RefreshOrders() {
  std::vector<TeamEventTask> orders = ShownOrders();
  auto show = [this](const Ref<GuildOrderListComponent>& row, const TeamEventTask& order) {
    row->Init(order, [this, order] {
      if (_isCalling) return;
      if (!TeamEventRecord() || TeamEventRecord()->ActiveTask) return;
      if (order.ClaimedByUserId.empty()) Select(order);
      Events::Raise(TeamTaskSelectedEvent());
    });
    row->ShowSelected(_selected == order);
  };
  bool isSameNumber = std::exchange(_listed, orders.size()) == orders.size();
  if (isSameNumber && _orders.size() == orders.size()) {
    for (std::size_t i = 0; i < orders.size(); ++i) show(_orders[i], orders[i]);
    return;
  }
  _orderRows.Clear();
  _orders.clear();
  for (const TeamEventTask& order : orders)
    _orderRows.Add<GuildOrderListComponent>(_orderList,
                                            [=, this](const Ref<GuildOrderListComponent>& row) {
                                              _orders.push_back(row);
                                              show(row, order);
                                            });
  _orderRows.WhenComplete([this] {
    if (!_orders.empty() && TeamEventRecord() && TeamEventRecord()->ActiveTask)
      ScrollToPersonalLog();
  });
}

void GuildOrdersPanel::RefreshPersonalLog() {
  std::vector<TeamEventTask> filled;
  for (const TeamEventCompletedTask& each :
       Standing::GetPersonalLogTasks(TeamEventRecord().get())) {
    if (each.TaskIndex >= 0 && each.TaskIndex < std::ssize(TeamEventRecord()->Tasks))
      filled.push_back(TeamEventRecord()->Tasks[static_cast<std::size_t>(each.TaskIndex)]);
  }
  _personalLogHeader->Object()->SetActive(!filled.empty());
  if (std::exchange(_logged, filled.size()) == filled.size()) return;
  _logRows.Clear();
  for (const TeamEventTask& order : filled)
    _logRows.Add<GuildPersonalLogListComponent>(
        _personalLog,
        [event = TeamEventRecord(), order](const Ref<GuildPersonalLogListComponent>& row) {
          row->Init(*event, order);
        });
}

/// Shows the player's order, the last in the list, and the filled ones below it.
void GuildOrdersPanel::ScrollToPersonalLog() {
  Ref<SceneObject> last = _logged > 0 ? _personalLogHeader->Object() : _orders.back()->Object();
  _orderScrollRect->Show(*last->Get<Rectangle>());
}

// Texts and timer.

void GuildOrdersPanel::RefreshInstruction() {
  int completed = Standing::GetCompletedTaskCount(TeamEventRecord().get()),
      most = TeamEventRecord()->MaxTasksPerUser;
  if (!HasOrdersLeft())
    _contentHeaderText->SetText(Localize("Lbl_Guild_Orders_All_Complete"));
  else if (FreeOrdersLeft() > 0)
    _contentHeaderText->SetText(
        Localize("Lbl_Guild_Orders_Choose_Remaining_2", most - completed, most));
  else
    _contentHeaderText->SetText(Localize("Lbl_Guild_Orders_Choose_Bonus", completed - most + 1));
}

void GuildOrdersPanel::RefreshTeamScore() {
  const std::string& team = TeamManager::Instance().TeamId();
  if (team.empty()) return;
  auto own = std::ranges::find(TeamEventRecord()->Leaderboard, team, &TeamLeaderboardEntry::UserId);
  _teamScore->SetText(own == TeamEventRecord()->Leaderboard.end() ? "" : Format("{0}", own->Score));
}

/// Uses the device's copy of the event, because the team service may have no record.
void GuildOrdersPanel::StartEventTimer() {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  std::int64_t end = orders && orders->CurrentEvent() ? orders->CurrentEvent()->EndTimeUtc : 0;
  _eventTimeRemaining->Init(
      {.isExpiredCheck = [=] { return PlayerClockManager::CurrentEpoch() >= end; },
       .timeRemainingAction = [=] { return end; },
       .onExpired =
           [this] {
             if (Popup()) Popup()->SwitchTabs(GuildTabType::Chat);
           },
       .expiredTextKey = "Ended"});
  _eventTimeRemaining->StartTimer();
}

// The order in focus: the player's own, or else the selected one.

void GuildOrdersPanel::Select(std::optional<TeamEventTask> order) {
  if (!TeamEventRecord()) return DebugLog::LogError("TeamEventData is null, cannot select a task");
  std::optional<int> place = order ? TeamEventRecord()->IndexOf(order->Name) : std::nullopt;
  bool canBeTaken =
      place && HasOrdersLeft() && !TeamEventRecord()->ActiveTask &&
      TeamEventRecord()->Tasks[static_cast<std::size_t>(*place)].ClaimedByUserId.empty();
  _selected = canBeTaken ? std::move(order) : std::nullopt;
  std::vector<TeamEventTask> orders = ShownOrders();
  for (std::size_t i = 0; i < std::min(_orders.size(), orders.size()); ++i)
    _orders[i]->ShowSelected(_selected == orders[i]);
  RefreshCards();
  RefreshButtons();
}

void GuildOrdersPanel::RefreshCards() {
  const auto& held = TeamEventRecord()->ActiveTask;
  if (const auto& focused = held ? held : _selected)
    _objectivePoints->SetText(Format(
        "{0}", TeamEventConfigExtensions::GetTaskObjectivePoints(*TeamEventRecord(), *focused)));
  _selectTaskText->SetText(Localize(FreeOrdersLeft() > 0 ? "Lbl_Guild_Orders_Choose_An_Order"
                                                         : "Lbl_Guild_Orders_Purchase_Order"));
  if (_isCalling) return;
  using enum GuildOrderCardAddon::CardState;
  if (held && held->IsClaimedByPlayer()) {
    _previewCard->Leave();
    _activeOrder->Show(*held, std::exchange(_justClaimed, false) ? Enter : In,
                       [this] { OnQuitTaskButton(); });
  } else if (_selected) {
    _previewCard->Show(*_selected, In);
    _activeOrder->Leave();
  } else {
    _previewCard->Leave();
    _activeOrder->Leave(std::exchange(_justTrashed, false) ? Exit : Out);
  }
}

void GuildOrdersPanel::RefreshButtons() {
  const auto& held = TeamEventRecord()->ActiveTask;
  bool isHeld = held && held->IsClaimedByPlayer();
  bool isFree = _selected && FreeOrdersLeft() > 0;
  _claimTaskButton->SetActive(isFree);
  _purchaseTaskButton->SetActive(_selected && !isFree);
  _purchaseTaskText->SetText(Format("{0}", Standing::GetExtraTaskCost(TeamEventRecord().get())));
  _playButton->SetActive(isHeld);
  _objectiveScoreDetail->SetActive(isHeld || _selected);
  _selectTaskText->Object()->SetActive(!held && !_selected && HasOrdersLeft());
  _spinner->SetActive(_isCalling || IsDeliveryAwaited());
  _topClip->SetActive(HasOrdersLeft());
  _previewCard->Object()->SetActive(HasOrdersLeft());
  _playerOrdersComplete->SetActive(!HasOrdersLeft());
}
