#pragma once

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// What neighbours do in the teams of real players, of their own accord and in reaction to others.
/// They act through the functions that players call.
namespace Teammates {

/// Makes up for the time since the last call, in the caller's team and those that the caller has
/// applied to.
void CatchUp(const Request& request);
/// Makes up for the last two days of a team that a real player is about to join or apply to.
void WakeUp(const Request& request, const std::string& teamId);
void Forget(const Request& request, const std::string& teamId);
/// Adapts plans to a team event or championship that ends early.
void OnRun(const Request& request, const CalendarRun& run);

// Each plans how neighbours react to what the caller has just done.
void OnFounded(const Request& request, const Team& team);
void OnApplied(const Request& request, const Team& team);
void OnJoined(const Request& request, const Team& team, const std::string& newcomer);
void OnMessage(const Request& request, const Team& team, const std::string& text);
void OnLivesRequested(const Request& request, const Team& team);
void OnLifeSent(const Request& request, const Team& team, const std::string& receiver);

}  // namespace Teammates
