#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A text taken apart into what a reader takes for its characters, each with all its accents:
/// limits and carets count these.
std::vector<std::string> CharactersOf(std::string_view text);
