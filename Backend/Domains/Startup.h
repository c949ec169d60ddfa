#pragma once

#include "Backend/Server/Domain.h"

/// The start-up record: catalogue, version tables, the calendar's events and what the other domains
/// add.
namespace Startup {

Domain Describe();

/// What a bundle contains; an empty map if the catalogue lacks it.
Value RewardOf(Database& tables, const std::string& bundleId);

/// Replaces `Data/TurboStart.json` until that file changes.
void Set(Database& tables, const Value& record);
/// The last level of the hosting site; 0 if there is no site.
int LastLevel();
/// In US cents, by the bundle's id.
std::map<std::string, int> PricesOfBundles(Database& tables);

}  // namespace Startup
