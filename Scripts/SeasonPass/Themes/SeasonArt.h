#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Ref.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

class Image;

/// The pictures of a season's theme. Those that come with the game stand in until the theme's own
/// have come.
namespace SeasonArt {

/// Of the season that is shown, whether its pictures are there or not; empty without one.
std::string Theme();
/// The theme itself once its pictures are there.
std::string OrPackaged(const std::string& theme);
/// Of the season that is shown: `prefix` and the theme whose pictures are there.
std::string IdOf(const std::string& prefix);
/// The content id of the outfit that a chase prize brings.
std::string OutfitOf(const SeasonPassEventConfig::LevelData& prize);

// What is missing leaves the element as it is.
void Show(const std::string& contentId, const Ref<Image>& image);
void Show(const std::string& contentId, const std::vector<Ref<Image>>& images);

}  // namespace SeasonArt
