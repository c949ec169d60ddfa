#pragma once

#include "Backend/Server/Domain.h"

/// Players' records, and what others may see of them.
namespace Players {

Domain Describe();

/// Of a player or a neighbour; that of a new player for whoever has sent none.
Value RecordOf(const Request& request, const std::string& userId);
/// What players may see of each other.
Value ProfileIn(const Value& record);

}  // namespace Players
