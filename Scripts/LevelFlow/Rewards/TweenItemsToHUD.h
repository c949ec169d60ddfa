#pragma once

#include "Engine/Core/Signal.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"

/// Sends one item from its position to the head-up display, and is destroyed afterwards:
///   auto item = Templates::Make<TweenItemsToHUD>("TweenItemsToHUD", prize);
///   item->onComplete.Add(Bind([this] { OnCancel(); }));
///   item->TweenItems("HARD_CURRENCY", 50, 0, 1, true, true);
class TweenItemsToHUD : public Component {
  FIELDS(Component)

 public:
  void TweenItems(const std::string& key, int value, float delay, float scale, bool newScrimLayer,
                  bool internalOpenHud);

  Signal<> onComplete;  ///< raised once, also if this is hidden or destroyed on the way

 protected:
  void OnDeactivated() override { End(); }

 private:
  Task<> Send(FlightOrder order, float delay, bool opensDisplay);
  void End();

  bool _isUnderWay = false;
};
