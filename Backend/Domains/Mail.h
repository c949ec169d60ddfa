#pragma once

#include "Backend/Server/Domain.h"

struct InGameMessage;

/// Keeps mail for players until they take it.
namespace Mail {

Domain Describe();

/// The only way to send mail; players cannot call it. The mail gets a new id.
void Send(const Request& request, const std::string& userId, const InGameMessage& mail);

/// The ids of mail from the caller that the user has not taken yet.
Value IdsFrom(const Request& request, const std::string& userId);
/// Friends' lives are listed above other mail, four in a row, and players with full lives can take
/// none. More would bury the presents.
constexpr int MostLives = 8;
/// How many lives wait for the caller.
int LivesFor(const Request& request);

}  // namespace Mail
