#pragma once

#include "Backend/Server/Domain.h"

struct InGameMessage;

/// What the back end keeps for a player until he takes it.
namespace Mail {

Domain Describe();

/// The one way for mail, which no player can call. It gets an id of its own.
void Send(const Request& request, const std::string& userId, const InGameMessage& mail);

/// What the caller has sent to somebody who has not taken it yet.
Value IdsFrom(const Request& request, const std::string& userId);
/// Friends' lives lie above all other mail, four in a row, and whoever has full hearts can take
/// none: more would bury his presents.
constexpr int MostLives = 8;
/// How many lives wait for the caller.
int LivesFor(const Request& request);

}  // namespace Mail
