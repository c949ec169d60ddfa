#pragma once

#include <optional>
#include <string>

#include "Backend/Server/Domain.h"

/// The rules of lives between players, whichever way they travel: one a day to each friend, and one
/// answer to each that was taken. Whoever breaks them gets a refusal.
namespace LivesBetweenFriends {

extern const char* const Table;

/// The caller sends one of his own.
void Send(const Request& request, const std::string& to);
/// When he last did.
std::optional<std::int64_t> LastSent(const Request& request, const std::string& to);
/// The caller has taken one of `from`, and may answer it.
void Take(const Request& request, const std::string& from);
void Answer(const Request& request, const std::string& to);

void Forget(const Request& request);

}  // namespace LivesBetweenFriends
