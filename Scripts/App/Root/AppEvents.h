#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Modes/MetaGameMode.h"

/// The program starts, comes back, goes to the background or ends.
struct AppEvent : GameEvent {
  enum class Type { Start, Open, Close, Terminated };
  Type EventType = Type::Start;
};

/// The Android back key was released.
struct AndroidBackButtonEvent : GameEvent {};

/// Raised at every refresh, even if nothing has changed.
struct MetaGameModeUpdatedEvent : GameEvent {
  MetaGameMode Old{}, New{};
};

struct NetworkStatusChangedEvent : GameEvent {
  bool IsOffline = false;
};

/// The app came back from another program, after a link, a login or a purchase.
struct NewIntentCallback : GameEvent {};

/// Something from outside the board changes the running level.
struct SessionEvent : GameEvent {
  enum class SessionEventType { AddMove, EndLevel };
  SessionEventType EventType = SessionEventType::AddMove;
  int AddedMoves = 0;
};

/// The account was deleted.
struct ResetPlayerEvent : GameEvent {};

/// The game restarts within the running program. Listeners drop what start-up rebuilds.
struct ApplicationRestartEvent : GameEvent {};
