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
/// The one in which a player is.
std::optional<Team> OfMember(const Request& request, const std::string& userId);
/// Refuses a caller who is in none.
Team OfCaller(const Request& request);
std::vector<Team> All(const Request& request);

/// Nobody's application or name is checked here.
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
/// The teams that have not answered a player yet.
std::vector<std::string> Applications(const Request& request, const std::string& userId);

bool IsBlocked(const Request& request, const std::string& teamId, const std::string& userId);
std::vector<std::string> Blocked(const Request& request, const std::string& teamId);
void Block(const Request& request, const std::string& teamId, const std::string& userId);
void Unblock(const Request& request, const std::string& teamId, const std::string& userId);

/// The caller would join another team, by this very request, if he were not in one.
void NoteChange(const Request& request);
/// That request, if he has made it since then; none otherwise. It is forgotten.
Value TakeChange(const Request& request, std::int64_t since);

/// The moment for what happens in a team now. It is later than all before.
std::int64_t NextTime(const Request& request, const std::string& teamId);

}  // namespace TeamTables
