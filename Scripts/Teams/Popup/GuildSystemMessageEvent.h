#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// A message in the team popup's bubble. Not shown if the popup is closed.
struct GuildSystemMessageEvent : GameEvent {
  std::string Message;  ///< already localized
  float Delay = 0;      ///< seconds

  /// Raises the event with the text of a key.
  static void Show(const std::string& textKey, float delay = 0);
};
