#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Domains/Teams/Team.h"
#include "Backend/Server/Domain.h"

/// Teams as they are stored: all that a real player has founded, joined or applied to.
namespace TeamTables {

Database::Steps Steps();

std::optional<Team> Find(const Request& request, const std::string& teamId);
std::optional<Team> OfMember(const Request& request, const std::string& userId);
/// The caller's team. Refuses callers who have none.
Team OfCaller(const Request& request);
std::vector<Team> All(const Request& request);

/// Checks nothing.
void Insert(const Request& request, const Team& team);
void Update(const Request& request, const Team& team);  ///< all but its members
void Remove(const Request& request, const std::string& teamId);

void AddMember(const Request& request, const std::string& teamId, const TeamMember& member);
void UpdateMember(const Request& request, const TeamMember& member);
void RemoveMember(const Request& request, const std::string& userId);

bool HasApplied(const Request& request, const std::string& teamId, const std::string& userId);
std::vector<std::string> Applicants(const Request& request, const std::string& teamId);
void AddApplication(const Request& request, const std::string& teamId);  ///< of the caller
void RemoveApplication(const Request& request, const std::string& teamId,
                       const std::string& userId);
void RemoveApplications(const Request& request, const std::string& userId);
/// The teams that have not answered the user yet.
std::vector<std::string> Applications(const Request& request, const std::string& userId);

bool IsBlocked(const Request& request, const std::string& teamId, const std::string& userId);
std::vector<std::string> Blocked(const Request& request, const std::string& teamId);
void Block(const Request& request, const std::string& teamId, const std::string& userId);
void Unblock(const Request& request, const std::string& teamId, const std::string& userId);

/// Notes this request to join a team, because the caller is still in another.
void NoteChange(const Request& request);
/// Returns the noted request if it was made since then, and forgets it.
Value TakeChange(const Request& request, std::int64_t since);

/// The time for what happens in a team now: later than all before.
std::int64_t NextTime(const Request& request, const std::string& teamId);

}  // namespace TeamTables
