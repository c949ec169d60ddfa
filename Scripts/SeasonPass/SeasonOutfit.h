#pragma once

#include <string>

#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

/// What the outfit of a season is to this player: who has it already chooses another one, and who
/// has them all gets coins.
namespace SeasonOutfit {

/// He has this one and all others.
bool IsNoneLeft(const SeasonPassEventConfig::LevelData& prize);
/// The bundle that the claim pays. Settle it before you pay it.
std::string BundleOf(const SeasonPassEventConfig::LevelData& prize);
/// What it is called until then.
std::string PromiseOf(const SeasonPassEventConfig::LevelData& prize);
/// The content id of its picture until then.
std::string PictureOf(const SeasonPassEventConfig::LevelData& prize);

// The tailor brings it, and the game may end before he has.

/// Said with the payment, for one save to hold both.
void NoteClaim(const std::string& bundleId);
/// He has chosen another outfit for one that he had.
void SetChosen();
/// Unless he has chosen in an earlier session.
void AskAgain();

}  // namespace SeasonOutfit
