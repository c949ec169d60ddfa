/*
 * Sends an item off after a delay, opening the display first if asked, and stays until the flight
 * is gone. Both Send and deactivation lead to End, where `_isUnderWay` lets only the first call
 * through.
 */
#include "Scripts/LevelFlow/Rewards/TweenItemsToHUD.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"

REGISTER(TweenItemsToHUD)

void TweenItemsToHUD::TweenItems(const std::string& key, int value, float delay, float scale,
                                 bool newScrimLayer, bool internalOpenHud) {
  _isUnderWay = true;
  if (!IsActive()) return End();
  StartRoutine(&TweenItemsToHUD::Send, FlightOrder{key, value, scale, newScrimLayer}, delay,
               internalOpenHud);
}

Task<> TweenItemsToHUD::Send(FlightOrder order, float delay, bool opensDisplay) {
  co_await Seconds(delay);
  if (opensDisplay) co_await Flying::OpenDisplay();
  Ref<HudFlight> flight = HudFlight::Launch(order, Object(), Object()->Position());
  co_await Until([flight] { return !flight; });
  End();
}

void TweenItemsToHUD::End() {
  // Cleared before Destroy, which can deactivate this component and so call End again.
  if (!std::exchange(_isUnderWay, false)) return;
  Object()->Destroy();
  onComplete();
}
