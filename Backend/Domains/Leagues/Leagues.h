#pragma once

#include <map>
#include <string>

#include "Backend/Server/Domain.h"

/// The leagues: who plays against whom, what they win, and in which tier they play next. The two
/// that have tiers take the scores from the players' records, the Cupcake Run from what is posted.
namespace Leagues {

Domain Describe();

/// Scores in the running Cupcake Run by user id, only of those who play.
std::map<std::string, int> Trophies(const Request& request);

}  // namespace Leagues
