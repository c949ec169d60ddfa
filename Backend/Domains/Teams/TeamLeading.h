#pragma once

#include "Backend/Server/Domain.h"

/// Founding and editing teams, and what leaders do to members.
namespace TeamLeading {

std::map<std::string, Domain::Function> Functions();

}  // namespace TeamLeading
