#include "Scripts/LiveEvents/Hub/EventInfoPanel.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"

REGISTER(EventInfoPanel)

void EventInfoPanel::Show(const Ref<EventFamily>& family, std::function<void()> onPressed,
                          std::function<std::int64_t()> end) {
  _onPressed = std::move(onPressed);
  ShowTimeLeft(_timer, family, CustomTimer::FormatTimeType::EVENTHUD, {}, std::move(end));
  ComponentController::Init();
}
