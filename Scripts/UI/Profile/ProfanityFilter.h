#pragma once

#include <string>
#include <vector>

/// Finds the words of Data/WordLists.json in a text, whatever their case. A short word counts only
/// where it stands alone, so that harmless words with it inside pass.
namespace ProfanityFilter {

/// `sources` name the lists; a missing list adds no words.
bool Contains(const std::string& text, const std::vector<std::string>& sources);

}  // namespace ProfanityFilter
