#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Ref.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

class Image;

/// The pictures of a season's theme. Packaged ones are shown until these are loaded.
namespace SeasonArt {

/// The theme of the season that is shown, even without its pictures; empty without a season.
std::string Theme();
/// The theme if its pictures are there, or the packaged one.
std::string OrPackaged(const std::string& theme);
/// `prefix` and the theme whose pictures are there, for the season that is shown.
std::string IdOf(const std::string& prefix);
/// The content id of the outfit that a chase prize brings.
std::string OutfitOf(const SeasonPassEventConfig::LevelData& prize);

// A missing picture leaves the element as it is.
void Show(const std::string& contentId, const Ref<Image>& image);
void Show(const std::string& contentId, const std::vector<Ref<Image>>& images);

}  // namespace SeasonArt
