#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Splits a text into characters as readers see them, each with all its accents. Limits and carets
/// count these.
std::vector<std::string> CharactersOf(std::string_view text);
