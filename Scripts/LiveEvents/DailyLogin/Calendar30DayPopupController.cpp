#include "Scripts/LiveEvents/DailyLogin/Calendar30DayPopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarTicket.h"

REGISTER(Calendar30DayPopupController)

namespace {

constexpr int DaysOfMonth = 30;
constexpr int _specialDays[] = {5, 17, 29};

int PresentOf(int day) {
  auto special = std::ranges::find(_specialDays, day);
  return special == std::end(_specialDays) ? CalendarTicketSmallComponent::NoPresent
                                           : static_cast<int>(special - _specialDays);
}

}  // namespace

void Calendar30DayPopupController::Init(std::function<void()> onClaim) {
  Open(Class::Of<CalendarTicketSmallComponent>(), DaysOfMonth, std::move(onClaim));
}

void Calendar30DayPopupController::InitTicket(CalendarTicket& ticket, int day) {
  auto& small = static_cast<CalendarTicketSmallComponent&>(ticket);
  int present = PresentOf(day);
  std::function<void()> onPresented = [this] { BecomeIdle(); };
  if (present != CalendarTicketSmallComponent::NoPresent) {
    onPresented = Bind([this, &small] {
      if (IsClosing()) return;
      Claim();  // paid before it is shown
      small.OpenRewardPopup();
      ClosePopup();
    });
  }
  small.Init(day, Today(), RewardsOf(day), present, std::move(onPresented));
}
