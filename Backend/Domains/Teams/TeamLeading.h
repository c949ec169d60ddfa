#pragma once

#include "Backend/Server/Domain.h"

/// Founding and editing teams, and what those who lead one do to its members.
namespace TeamLeading {

std::map<std::string, Domain::Function> Functions();

}  // namespace TeamLeading
