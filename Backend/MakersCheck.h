#pragma once

#include <string_view>
#include <vector>

#include "Engine/Content/ContentCheck.h"

/// Checks what the makers have written for the game, its back end and the site.
namespace MakersCheck {

/// All that is wrong, or only what one rule finds. For an engine without a scene; the game's root
/// is there afterwards.
std::vector<ContentCheck::Complaint> Run(std::string_view rule = "");

}  // namespace MakersCheck
