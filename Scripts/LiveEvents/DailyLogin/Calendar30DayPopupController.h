#pragma once

#include "Scripts/LiveEvents/DailyLogin/LoginCalendarPopup.h"

/// The login calendar of thirty days. Three of them bring a present, which opens by itself.
class Calendar30DayPopupController : public LoginCalendarPopup {
  FIELDS(LoginCalendarPopup)

 public:
  using LoginCalendarPopup::Init;
  void Init(std::function<void()> onClaim);

 protected:
  void InitTicket(CalendarTicket& ticket, int day) override;
};
