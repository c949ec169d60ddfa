#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/RewardMap.h"

struct StoreItem;

/// Prizes that are paid but not yet shown. The player's record keeps them, because the game may end
/// before their scenes; the next session shows them on the map. The reward popup removes what it
/// has shown. An occasion is the key of the text with which its title begins.
namespace UnseenPrizes {

/// Gives the player a free bundle, and shows it on the map unless a scene does so first. Null, and
/// nothing given, if the catalogue lacks it. The caller saves.
const StoreItem* Give(const std::string& bundleId, const std::string& occasion);

/// Notes a prize whose scene is about to come. Call it with the payment, so that one save holds
/// both.
void Note(const RewardMap& prize, const std::string& occasion);
/// Shows a noted prize when the player is free.
void ShowOnMap(const RewardMap& prize, const std::string& occasion);
/// Shows the prizes of earlier sessions.
void ShowLeft();

bool Contains(const RewardMap& prize);
/// The prizes of an occasion, the latest first. Several if earlier scenes were skipped.
std::vector<RewardMap> Of(const std::string& occasion);
void SetSeen(const RewardMap& prize);

}  // namespace UnseenPrizes
