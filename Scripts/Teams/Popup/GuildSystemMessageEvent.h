#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// A line that the open team popup shows in its bubble. Nobody sees it without that popup.
struct GuildSystemMessageEvent : GameEvent {
  std::string Message;  ///< as it is shown
  float Delay = 0;      ///< seconds to wait before

  /// Raises one with the text of a key.
  static void Show(const std::string& textKey, float delay = 0);
};
