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

/// Raised at every refresh, also when nothing has changed.
struct MetaGameModeUpdatedEvent : GameEvent {
  MetaGameMode Old{}, New{};
};

struct NetworkStatusChangedEvent : GameEvent {
  bool IsOffline = false;
};

/// The app came back through a link, a login or a purchase of another program.
struct NewIntentCallback : GameEvent {};

/// Something from outside the board changes the running level.
struct SessionEvent : GameEvent {
  enum class SessionEventType { AddMove, EndLevel };
  SessionEventType EventType = SessionEventType::AddMove;
  int AddedMoves = 0;
};

/// The account was deleted.
struct ResetPlayerEvent : GameEvent {};

/// The game starts over within the running program; whoever holds what start-up rebuilds drops it.
struct ApplicationRestartEvent : GameEvent {};
