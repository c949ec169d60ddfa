#pragma once

#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

class EventFamily;

/// The panel of a live event in the popup before a level. Shows the player's progress and the time
/// left, and leads to the event. Its template extends "EventInfoPanel".
class EventInfoPanel : public ComponentController {
  FIELDS(ComponentController, _timer)
  METHODS(OnPressed)

 public:
  void OnPressed() { _onPressed(); }

 protected:
  /// Counts down to the end of the event, or to `end` if given.
  void Show(const Ref<EventFamily>& family, std::function<void()> onPressed,
            std::function<std::int64_t()> end = {});

 private:
  Ref<CustomTimer> _timer;
  std::function<void()> _onPressed;
};
