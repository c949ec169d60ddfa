#pragma once

#include <memory>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Records/TeamInfo.h"

/// The player's own team was updated.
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

/// The team's chat or lives requests were updated.
struct TeamMessageUpdateEvent : GameEvent {};

struct UserTeamLeaveEvent : GameEvent {};

// Raised around a call that founds, edits or joins a team. Controls are locked meanwhile.
struct TeamRequestSentEvent : GameEvent {};
struct TeamRequestResponseEvent : GameEvent {
  bool Success = false;
};

/// For tutorials: lifts the join buttons of the first rows above the scrim, and puts down all
/// others. Without `scrim`, puts down all.
struct TeamJoinScrimEvent : GameEvent {
  int maxTeamCount = 0;
  bool scrim = false;
};

/// The player has sent a life to a teammate. Lives for friends do not count.
struct LivesSentEvent : GameEvent {};
/// The team popup has closed: the map's notice can show the lives sent.
struct TallyLives : GameEvent {};
