#include "Scripts/Teams/Orders/GuildOrderListComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Orders/OrderPicture.h"
#include "Scripts/Teams/Orders/TeamEventRecord.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(GuildOrderListComponent)

void GuildOrderListComponent::Init(const TeamEventTask& order, std::function<void()> onTapped) {
  _order = order;
  _onTapped = std::move(onTapped);
  bool isOpen = order.TaskStatus() == TeamEventTask::Status::Open;
  _open->SetActive(isOpen);
  _held->SetActive(!isOpen);
  _ownPlate->SetActive(order.IsClaimedByPlayer());
  if (const auto& event = TeamEventRecord())
    _scoreText->SetText(
        Format("{0}", TeamEventConfigExtensions::GetTaskObjectivePoints(*event, order)));
  isOpen ? ShowOpen() : ShowHolder();
  ShowTimeLeft();
  ShowSelected(false);
  ComponentController::Init();
}

void GuildOrderListComponent::ShowOpen() {
  _title->SetText(Localize(_order.Name));
  ShowOrderPicture(_orderIcon, _order);
}

void GuildOrderListComponent::ShowHolder() {
  if (_order.IsClaimedByPlayer()) return _face->ShowPlayer();
  const auto& team = TeamManager::Instance().TeamData();
  const TeamMemberProfile* holder = team ? team->FindMember(_order.ClaimedByUserId) : nullptr;
  if (holder) _face->Show(*holder);
}

void GuildOrderListComponent::ShowTimeLeft() {
  std::int64_t expiration = _order.ExpirationTimeMillis;
  _taskTimer->StopTimer();
  _taskTimer->Object()->SetActive(expiration > 0);
  if (expiration <= 0) return;
  _taskTimer->Init(
      {.isExpiredCheck = [=] { return PlayerClockManager::CurrentEpoch() >= expiration; },
       .timeRemainingAction = [=] { return expiration; },
       .onExpired = [this] { OnExpired(); },
       .expiredTextKey = "Expired"});
  _taskTimer->StartTimer();
}

/// Asks the back end, which now offers the order to others. Only once, because a reply that comes
/// too early would be asked for without end.
void GuildOrderListComponent::OnExpired() {
  if (std::exchange(_expiryAskedFor, _order.ExpirationTimeMillis) != _order.ExpirationTimeMillis)
    TeamManager::Instance().GetTeamEventData();
}

void GuildOrderListComponent::ShowSelected(bool isSelected) {
  _selectedGlow->SetActive(isSelected);
}

void GuildOrderListComponent::OnTaskSelected() {
  if (!_onTapped) return;
  _animator->SetTrigger("Tap");
  _onTapped();
}
