#pragma once

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// What neighbours do in the teams of real players, of their own accord and when somebody has done
/// something. They act through the functions that players call.
namespace Teammates {

/// In the caller's team, and in those to which he has applied.
void CatchUp(const Request& request);
/// A real player is about to come near a team, and finds it in the middle of its life.
void WakeUp(const Request& request, const std::string& teamId);
void Forget(const Request& request, const std::string& teamId);
/// A team event or a championship may end earlier than they think.
void OnRun(const Request& request, const CalendarRun& run);

// The caller has just done this, and will soon get an answer.
void OnFounded(const Request& request, const Team& team);
void OnApplied(const Request& request, const Team& team);
void OnJoined(const Request& request, const Team& team, const std::string& newcomer);
void OnMessage(const Request& request, const Team& team, const std::string& text);
void OnLivesRequested(const Request& request, const Team& team);
void OnLifeSent(const Request& request, const Team& team, const std::string& receiver);

}  // namespace Teammates
