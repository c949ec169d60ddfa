#pragma once

#include <string_view>
#include <vector>

#include "Engine/Content/ContentCheck.h"

/// Checks what the makers have written for the game, its back end and the site.
namespace MakersCheck {

/// Returns all complaints, or those of one rule. Loads the game's root into an engine without a
/// scene.
std::vector<ContentCheck::Complaint> Run(std::string_view rule = "");

}  // namespace MakersCheck
