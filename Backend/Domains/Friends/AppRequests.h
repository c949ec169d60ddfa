#pragma once

#include "Backend/Server/Domain.h"

/// What travels between players through the social network, and what that tells of them.
namespace AppRequests {

Domain Describe();

/// How many lives wait for the caller.
int LivesFor(const Request& request);

}  // namespace AppRequests
