#pragma once

#include "Backend/Server/Domain.h"

struct InGameMessage;

/// What the back end keeps for a player until he takes it.
namespace Mail {

Domain Describe();

/// The mail gets an id of its own.
void Send(const Request& request, const std::string& userId, const InGameMessage& mail);

}  // namespace Mail
