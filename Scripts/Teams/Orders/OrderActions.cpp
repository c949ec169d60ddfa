// Taking, buying and giving back orders, and playing for them.

#include <limits>

#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Orders/GuildOrdersPanel.h"
#include "Scripts/Teams/Orders/TeamEventRecord.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

/// The first objective by priority that has begun and is not complete, or else the order's first;
/// null if there are none.
const std::string* NextObjective(const TeamEventData& event, const TeamEventTask& order) {
  std::vector<const std::string*> objectives;
  for (const auto& [objective, required] : order.Objectives) objectives.push_back(&objective);
  if (objectives.empty()) return nullptr;
  const std::string* first = objectives.front();
  std::ranges::stable_sort(objectives, {}, [&](const std::string* objective) {
    auto known = event.Objectives.find(*objective);
    return known == event.Objectives.end() ? std::numeric_limits<int>::max()
                                           : known->second.Priority;
  });
  const std::map<std::string, int>& progress = PlayerEventData::GetEventData(event.Id).progress;
  for (const std::string* objective : objectives) {
    auto count = progress.find(*objective);
    if (count != progress.end() && count->second < order.Objectives.at(*objective))
      return objective;
  }
  return first;
}

void OpenQuests() {
  // Quests cost stars, which levels give.
  if (ThePlayer().EnergyBalance() < 1)
    MetaGameModeUtils::OnPlayButton();
  else
    ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Quest);
}

}  // namespace

// Calls lock the whole team popup.

void GuildOrdersPanel::SetLocked(bool isLocked) {
  SetInteractablesEnabled(!isLocked);
  Events::Raise(TeamUiInteractivityEvent{.Enabled = !isLocked});
}

void GuildOrdersPanel::BeginCall() {
  _isCalling = true;
  _spinner->SetActive(true);
  SetLocked(true);
}

void GuildOrdersPanel::EndCall() {
  _isCalling = false;
  _spinner->SetActive(false);
  _selected.reset();
  Refresh();
  SetLocked(false);
}

// Taking an order.

void GuildOrdersPanel::OnClaimTaskButton() {
  if (!GameManager::IsGameOffline()) ClaimSelected(false);
}

void GuildOrdersPanel::OnPurchaseTaskButton() {
  if (GameManager::IsGameOffline()) return;
  if (TeamEventDataExtensions::IsTaskAffordable(TeamEventRecord().get()))
    return ClaimSelected(true);
  SetInteractablesEnabled(false);
  StorePopupController::Open("lowfunds_team_task", this);
}

void GuildOrdersPanel::StorePopupPurchaseCanceled() { SetInteractablesEnabled(true); }

void GuildOrdersPanel::StorePopupPurchaseSucceeded() {
  SetInteractablesEnabled(true);
  if (TeamEventDataExtensions::IsTaskAffordable(TeamEventRecord().get())) ClaimSelected(true);
}

void GuildOrdersPanel::ClaimSelected(bool isBought) {
  if (!_selected) return;
  ClaimTaskRequest request;
  request.taskIndex =
      TeamEventRecord() ? TeamEventRecord()->IndexOf(_selected->Name) : std::nullopt;
  if (isBought) request.extraCostPaid = true;
  if (!request.taskIndex)
    return DebugLog::LogError((isBought ? "Cannot purchase task: " : "Cannot claim task: ") +
                              _selected->Name);
  BeginCall();
  TeamManager::Instance().ClaimTask(request, Bind([this](const TeamAnswer& answer) {
                                      _justClaimed = answer.Success;
                                      EndCall();
                                    }));
}

// Giving the order back.

void GuildOrdersPanel::OnQuitTaskButton() {
  if (GameManager::IsGameOffline() || !TeamEventRecord() || !TeamEventRecord()->ActiveTask) return;
  SetLocked(true);
  ShowPopup<MessagePopupController>(MessagePopupController::Message{
      .Type = MessagePopupController::MessageType::Confirm,
      .MsgKey = "Msg_Guild_Confirm_Quit_Task",
      .TitleKey = "Title_Guild_Quit_Task",
      .SmallSize = true,
      .Callback = Bind([this](bool confirmed) { confirmed ? QuitTask() : SetLocked(false); }),
      .ForceEnableBackButton = true,
      .ConfirmingHarms = true,
      .Asker = Popup()});
}

void GuildOrdersPanel::QuitTask() {
  BeginCall();
  TeamManager::Instance().QuitTask(Bind([this](const TeamAnswer& answer) {
    _justTrashed = answer.Success;
    EndCall();
  }));
}

// Playing for the order.

void GuildOrdersPanel::OnPlayButton() {
  const std::shared_ptr<TeamEventData> event = TeamEventRecord();
  if (!event || event->Id.empty()) return DebugLog::LogError("Event id is null");
  if (!event->ActiveTask) return DebugLog::LogError("No task selected!");
  if (!PlayerEventData::IsInitialized(event->Id)) return;
  const std::string* objective = NextObjective(*event, *event->ActiveTask);
  if (!objective) return DebugLog::LogError("Unable to select objective for playing.");
  auto known = event->Objectives.find(*objective);
  if (known == event->Objectives.end())
    return DebugLog::LogError("Objective action/priority is undefined");
  switch (known->second.Action) {
    case TeamEventObjective::ActionType::sendLives:
      return Popup()->SwitchTabs(GuildTabType::Chat);
    case TeamEventObjective::ActionType::level:
      return Popup()->OnCancelWithCallback([] { MetaGameModeUtils::OnPlayButton(); });
    case TeamEventObjective::ActionType::quest:
      return Popup()->OnCancelWithCallback(OpenQuests);
  }
}
