#pragma once

#include <memory>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Records/TeamInfo.h"

/// The player's own team has been read anew.
struct TeamDataUpdate : GameEvent {
  std::shared_ptr<::TeamData> TeamData;  ///< none without a team
};

/// Another team has been fetched by its id.
struct NotPlayerTeamDataUpdate : GameEvent {
  std::shared_ptr<TeamData> NotPlayerTeamData;
};

struct TeamSearchResultsUpdate : GameEvent {
  std::shared_ptr<const ::TeamSearchResults> TeamSearchResults;
};
/// A new search begins.
struct TeamSearchResultClearEvent : GameEvent {};

/// The team's chat, or its lives requests, have been read anew.
struct TeamMessageUpdateEvent : GameEvent {};

struct UserTeamLeaveEvent : GameEvent {};

// Raised by whoever founds, edits or joins a team, around the call: controls rest meanwhile.
struct TeamRequestSentEvent : GameEvent {};
struct TeamRequestResponseEvent : GameEvent {
  bool Success = false;
};

/// A tutorial lifts the join buttons of the first rows, and no others, above the darkness, or lets
/// them all go.
struct TeamJoinScrimEvent : GameEvent {
  int maxTeamCount = 0;
  bool scrim = false;
};

/// The player has sent a life to a teammate.
struct LivesSentEvent : GameEvent {};
/// The team popup has closed: what was counted meanwhile can be shown.
struct TallyLives : GameEvent {};
