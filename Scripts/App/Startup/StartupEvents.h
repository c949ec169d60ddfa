#pragma once

#include "Scripts/App/Core/Events.h"

/// A start-up step has ended.
struct StartupProgressEvent : GameEvent {};
/// Start-up has stopped at an error message, after which the game restarts.
struct StartupAbortedEvent : GameEvent {};
/// The player is on the map.
struct StartupCompleteEvent : GameEvent {};

// The title screen.

/// The map is ready behind the title.
struct ShowPlayButtonEvent : GameEvent {};
/// The player wants to go on to the map.
struct PressPlayEvent : GameEvent {};
struct ToggleLogoEvent : GameEvent {
  bool Enabled = false;
};
struct TitleScreenButtonRefreshEvent : GameEvent {};
struct TitleAnimationCompleteEvent : GameEvent {};
