#pragma once

#include "Scripts/App/Core/Events.h"

/// A start-up step has ended.
struct StartupProgressEvent : GameEvent {};
/// Start-up stands still behind an error message, whose answer starts the game over.
struct StartupAbortedEvent : GameEvent {};
/// The player is on the map.
struct StartupCompleteEvent : GameEvent {};

// The title screen.

/// The map stands ready behind the title.
struct ShowPlayButtonEvent : GameEvent {};
/// The player wants to go on to the map.
struct PressPlayEvent : GameEvent {};
struct ToggleLogoEvent : GameEvent {
  bool Enabled = false;
};
struct TitleScreenButtonRefreshEvent : GameEvent {};
struct TitleAnimationCompleteEvent : GameEvent {};
