#pragma once

#include "Backend/Server/Domain.h"

/// Players' records, and what others may see of them.
namespace Players {

Domain Describe();

/// The record of a player or a neighbour; a new player's if none was sent.
Value RecordOf(const Request& request, const std::string& userId);
/// What players may see of each other.
Value ProfileIn(const Value& record);

}  // namespace Players
