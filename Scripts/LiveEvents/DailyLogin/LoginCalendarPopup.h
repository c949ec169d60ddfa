#pragma once

#include <functional>
#include <map>
#include <vector>

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

class CalendarTicket;

/// The base of all login calendars: a ticket for each day, and a button that waits until today's
/// has been shown. However the popup closes, today's reward is claimed once.
class LoginCalendarPopup : public PopupController {
  FIELDS(PopupController, _claimButton, _claimButtonGrayscale, _ticketLayout, _lastTicket)
  METHODS(OnClaimButton)

 public:
  virtual void OnClaimButton() { OnCancel(); }
  void OnCancel() override;
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  /// Opens when all tickets have been made. Closes if today brings no reward.
  void Open(const Class& ticket, int days, std::function<void()> onClaim);
  virtual void InitTicket(CalendarTicket& ticket, int day) = 0;
  void Claim();
  void BecomeIdle() { GetAnimator()->SetTrigger("Idle"); }
  /// Claims now, because the game may not come back.
  void OnAppPause(bool paused) override;
  void OnDestroyed() override;

  /// Days count from 0. Empty if the calendar lacks the day.
  const RewardMap& RewardsOf(int day) const;
  int Today() const { return _day; }
  const Ref<CalendarTicket>& TodaysTicket() const { return _todaysTicket; }

 private:
  void AddTicket(const Ref<CalendarTicket>& ticket, int day);

  Ref<Button> _claimButton;
  Ref<SceneObject> _claimButtonGrayscale;
  Ref<SceneObject> _ticketLayout;
  Ref<CalendarTicket> _lastTicket;  // if it lies apart from the others

  int _day = 0;
  std::map<int, RewardMap> _calendarDailyRewards;
  std::vector<Ref<CalendarTicket>> _allTickets;
  Ref<CalendarTicket> _todaysTicket;
  std::function<void()> _onClaim;
};
