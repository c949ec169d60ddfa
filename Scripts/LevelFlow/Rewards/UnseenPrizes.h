#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/RewardMap.h"

struct StoreItem;

/// Prizes that the player has been paid and not been shown. They lie in his record, for the game
/// may end before their scenes; what is left there is shown on the map when he is next here. The
/// reward popup takes out what it has shown. An occasion is the key of the text that its title
/// begins with.
namespace UnseenPrizes {

/// Pays a bundle, and has it shown on the map unless a scene does so first. Answers none, and pays
/// nothing, if the catalogue lacks it. The caller saves.
const StoreItem* Give(const std::string& bundleId, const std::string& occasion);

/// For one whose scene is about to come. Said with the payment, for one save to hold both.
void Note(const RewardMap& prize, const std::string& occasion);
/// One that has been noted, when the player is free.
void ShowOnMap(const RewardMap& prize, const std::string& occasion);
/// Those of earlier sessions.
void ShowLeft();

bool Contains(const RewardMap& prize);
/// Those of an occasion, the latest first: for its scene, which may have been passed before.
std::vector<RewardMap> Of(const std::string& occasion);
void SetSeen(const RewardMap& prize);

}  // namespace UnseenPrizes
