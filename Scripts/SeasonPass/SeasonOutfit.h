#pragma once

#include <string>

#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

/// The outfit that a season gives. A player who has it already chooses another one, and one who has
/// them all gets coins.
namespace SeasonOutfit {

/// Whether the player has all outfits.
bool IsNoneLeft(const SeasonPassEventConfig::LevelData& prize);
/// The bundle that the claim pays. Get it before the payment, which changes it.
std::string BundleOf(const SeasonPassEventConfig::LevelData& prize);
/// The outfit's name before the claim.
std::string PromiseOf(const SeasonPassEventConfig::LevelData& prize);
/// The content id of the outfit's picture before the claim.
std::string PictureOf(const SeasonPassEventConfig::LevelData& prize);

// A scene presents the outfit, and the game may end before that.

/// Call it with the payment, so that one save holds both.
void NoteClaim(const std::string& bundleId);
/// The player has chosen an outfit in place of one that they had.
void SetChosen();
/// Repeats the scene if the game ended before the player chose.
void AskAgain();

}  // namespace SeasonOutfit
