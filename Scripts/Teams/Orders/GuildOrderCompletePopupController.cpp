#include "Scripts/Teams/Orders/GuildOrderCompletePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/GuildOrderListComponent.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"

REGISTER(GuildOrderCompletePopupController)

void GuildOrderCompletePopupController::Init(const TeamEventTask& order) {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (orders->CurrentEvent())
    _points = TeamEventConfigExtensions::GetTaskObjectivePoints(*orders->CurrentEvent(), order);
  TeamEventTask shown = order;
  shown.ClaimedByUserId.clear();  // the dish, not who has baked it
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
  SetInteractablesEnabled(false);
  if (GameManager::IsGameOffline())
    return LeadTo([] { GameManager::Instance()->OpenOnlineRequiredPopup(); });
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  if (!orders->CurrentEvent() || orders->CurrentEvent()->IsExpired()) return ClosePopup();
  SetLoadingSpinnerEnabled(true);
  orders->CompleteTask(Bind([this](bool isTurnedIn) {
    if (!isTurnedIn) return LeadTo([] { GameManager::Instance()->OpenNetworkErrorPopup(); });
    LeadTo([points = _points] {
      GuildManagerPopupController::Open(GuildTabType::Leaderboard, points);
    });
  }));
}

void GuildOrderCompletePopupController::LeadTo(std::function<void()> open) {
  _leadsOn = true;
  ClosePopup(std::move(open));
}
