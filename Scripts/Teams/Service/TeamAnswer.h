#pragma once

#include "Engine/Data/Enum.h"

/// What the back end, or the game itself, has against a request. The text for the player stands
/// under "Msg_Team_Event_Task_Error_" and the value's name.
ENUM(TeamErrorCode, Invalid = -1, NoError, TaskAlreadyClaimed, TaskIsExpired, UserNoTeam,
     UserHasTeam, UserHasOtherTeam, UserMaxPending, TeamMaxPending, DuplicateRequest, TeamFull,
     TeamNotFound, LowLevel, UserBlocked, NoQuestsOrEnergyRemaining, InviteNotFound, NotAllowed,
     NoTeamAvailable)

/// What comes back from the team service; a callback may take it as a plain truth value.
struct TeamAnswer {
  bool Success = false;
  TeamErrorCode Error = TeamErrorCode::NoError;  ///< why not, when the back end has said so

  static TeamAnswer Of(TeamErrorCode code) {
    return {.Success = code == TeamErrorCode::NoError, .Error = code};
  }
  operator bool() const { return Success; }
};
