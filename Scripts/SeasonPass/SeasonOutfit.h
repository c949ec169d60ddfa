#pragma once

#include <string>

#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

/// The outfit that a season gives. Players who have it choose another one, and get coins if they
/// have all.
namespace SeasonOutfit {

/// Whether the player has all outfits.
bool IsNoneLeft(const SeasonPassEventConfig::LevelData& prize);
/// The bundle that the claim pays. Get it before the payment, which changes it.
std::string BundleOf(const SeasonPassEventConfig::LevelData& prize);
/// The outfit's name before the claim.
std::string PromiseOf(const SeasonPassEventConfig::LevelData& prize);
/// The outfit's picture before the claim, as a content id.
std::string PictureOf(const SeasonPassEventConfig::LevelData& prize);

// A scene presents the outfit, and the game may end before that.

/// Call it with the payment, so that one save holds both.
void NoteClaim(const std::string& bundleId);
/// The player has chosen another outfit for one that they had.
void SetChosen();
/// Repeats the scene if the game ended before the player chose.
void AskAgain();

}  // namespace SeasonOutfit
