#pragma once

#include <optional>
#include <string>

#include "Backend/Server/Domain.h"

/// The rules for lives between players, whichever way they travel: one a day to each friend, and
/// one answer to each that was taken. Refuses calls that break them.
namespace LivesBetweenFriends {

extern const char* const Table;

/// The caller sends a life that is no answer.
void Send(const Request& request, const std::string& to);
/// None if the caller never sent one.
std::optional<std::int64_t> LastSent(const Request& request, const std::string& to);
/// The caller has taken a life from `from`, and may answer it.
void Take(const Request& request, const std::string& from);
void Answer(const Request& request, const std::string& to);

void Forget(const Request& request, const std::string& id);

}  // namespace LivesBetweenFriends
