#pragma once

#include "Backend/Server/Domain.h"

/// Requests between players through the social network, and its data of them.
namespace AppRequests {

Domain Describe();

/// How many lives wait for the caller.
int LivesFor(const Request& request);

}  // namespace AppRequests
