#pragma once

#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

class EventFamily;

/// A live event in the popup before a level: shows how far the player has come and how long it
/// still runs, and leads to it. Its template extends "EventInfoPanel".
class EventInfoPanel : public ComponentController {
  FIELDS(ComponentController, _timer)
  METHODS(OnPressed)

 public:
  void OnPressed() { _onPressed(); }

 protected:
  /// The time left is that of the event, or that until `end`.
  void Show(const Ref<EventFamily>& family, std::function<void()> onPressed,
            std::function<std::int64_t()> end = {});

 private:
  Ref<CustomTimer> _timer;
  std::function<void()> _onPressed;
};
