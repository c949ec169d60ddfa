#include "Scripts/LiveEvents/DailyLogin/LoginCalendarPopup.h"

#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarTicket.h"
#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(LoginCalendarPopup)

void LoginCalendarPopup::Open(const Class& ticket, int days, std::function<void()> onClaim) {
  const auto& status = DailyLoginManager::Instance().CalendarLoginStatus();
  if (!status || !status->ReceivedRewards()) return ClosePopup();
  _onClaim = std::move(onClaim);
  _day = status->AppliedRewardDays - 1;
  _calendarDailyRewards = status->DailyRewards;
  int inLayout = _lastTicket ? days - 1 : days;
  UIManager::Instance()->AddMultipleComponents(
      ticket, _ticketLayout, inLayout, Bind([this, days](const UIManager::Components& tickets) {
        for (int day = 0; day < std::ssize(tickets); ++day)
          AddTicket(static_cast<CalendarTicket*>(tickets[day].Get()), day);
        if (_lastTicket) AddTicket(_lastTicket, days - 1);
        if (!_todaysTicket) BecomeIdle();
        Init();
      }));
}

void LoginCalendarPopup::AddTicket(const Ref<CalendarTicket>& ticket, int day) {
  _allTickets.push_back(ticket);
  InitTicket(*ticket, day);
  if (day != _day) return;
  _todaysTicket = ticket;
  ticket->PlayReward();
}

const RewardMap& LoginCalendarPopup::RewardsOf(int day) const {
  static const RewardMap none;
  auto rewards = _calendarDailyRewards.find(day + 1);
  return rewards == _calendarDailyRewards.end() ? none : rewards->second;
}

void LoginCalendarPopup::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Idle") {
    _claimButtonGrayscale->SetActive(false);
    _claimButton->SetInteractable(true);
  } else if (stringValue == "Exit") {
    for (const Ref<CalendarTicket>& ticket : _allTickets) ticket->CleanParticles();
  }
}

void LoginCalendarPopup::Claim() {
  if (auto onClaim = std::exchange(_onClaim, nullptr)) onClaim();
}

void LoginCalendarPopup::OnCancel() {
  Claim();
  ClosePopup();
}

void LoginCalendarPopup::OnAppPause(bool paused) {
  if (paused) Claim();
}

void LoginCalendarPopup::OnDestroyed() {
  Claim();
  Events::Raise(PlayerInventoryUpdatedEvent());
  PopupController::OnDestroyed();
}
