#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildOrderListComponent.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildOrderCompletePopupController)

namespace {

/// Only the team popup shows errors of the team service.
void TellInTeamPopup(TeamErrorCode error) {
  UIManager::Instance()->OpenPopup<GuildManagerPopupController>(
      [error](const Ref<GuildManagerPopupController>& popup) {
        if (!popup) return;
        popup->Init(TeamManager::Instance().HasTeam() ? GuildTabType::Order : GuildTabType::Search);
        TeamManager::DisplaySystemError(error);
      });
}

}  // namespace

void GuildOrderCompletePopupController::Init(const TeamEventTask& order) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (orders->CurrentEvent())
    _points = TeamEventConfigExtensions::GetTaskObjectivePoints(*orders->CurrentEvent(), order);
  TeamEventTask shown = order;
  shown.ClaimedByUserId.clear();  // to show the dish, not its baker
  _guildOrderListComponent->Init(shown);
  Events::AddListener(this, &GuildOrderCompletePopupController::OnEventUpdate);
  PopupController::Init();
}

void GuildOrderCompletePopupController::OnEventUpdate(const TeamEventDataUpdate& event) {
  if (!event.TeamEventData || !event.TeamEventData->IsExpired()) return;
  SetInteractablesEnabled(false);
  ClosePopup();
}

void GuildOrderCompletePopupController::OnCancel() {
  // A scene change closes this, too, while the order is on its way.
  if (!IsInteractable()) return ClosePopup();
  SetInteractablesEnabled(false);
  if (GameManager::IsGameOffline())
    return LeadTo([] { GameManager::Instance()->OpenOnlineRequiredPopup(); });
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (!orders->CurrentEvent() || orders->CurrentEvent()->IsExpired()) return ClosePopup();
  SetLoadingSpinnerEnabled(true);
  orders->CompleteTask(Bind([this](TeamAnswer answer) {
    if (answer.Error != TeamErrorCode::NoError)
      return LeadTo([error = answer.Error] { TellInTeamPopup(error); });
    if (!answer) return LeadTo([] { GameManager::Instance()->OpenNetworkErrorPopup(); });
    LeadTo([points = _points] {
      GuildManagerPopupController::Open(GuildTabType::Leaderboard, points);
    });
  }));
}

void GuildOrderCompletePopupController::LeadTo(std::function<void()> open) {
  _leadsOn = true;
  ClosePopup(std::move(open));
}
