#pragma once

#include "Engine/Data/Enum.h"

/// Why the back end or the game refuses a request. The key of the player's text is
/// "Msg_Team_Event_Task_Error_" and the value's name.
ENUM(TeamErrorCode, Invalid = -1, NoError, TaskAlreadyClaimed, TaskIsExpired, UserNoTeam,
     UserHasTeam, UserHasOtherTeam, UserMaxPending, TeamMaxPending, DuplicateRequest, TeamFull,
     TeamNotFound, LowLevel, UserBlocked, NoQuestsOrEnergyRemaining, InviteNotFound, NotAllowed,
     NoTeamAvailable)

/// The team service's answer. Callbacks can also take it as a `bool`.
struct TeamAnswer {
  bool Success = false;
  TeamErrorCode Error = TeamErrorCode::NoError;  ///< the reason, if the back end gave one

  static TeamAnswer Of(TeamErrorCode code) {
    return {.Success = code == TeamErrorCode::NoError, .Error = code};
  }
  operator bool() const { return Success; }
};
