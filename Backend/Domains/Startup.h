#pragma once

#include "Backend/Server/Domain.h"

/// The start-up record: catalogue, version tables, the calendar's events and what the other domains
/// add.
namespace Startup {

Domain Describe();

/// What the catalogue gives for a bundle; an empty map when it has none of that id.
Value RewardOf(Database& tables, const std::string& bundleId);

/// Takes the place of `Data/TurboStart.json` until that changes.
void Set(Database& tables, const Value& record);
/// Of those that the hosting site has; 0 without a site.
int LastLevel();
/// In US cents, by the bundle's id.
std::map<std::string, int> PricesOfBundles(Database& tables);

}  // namespace Startup
