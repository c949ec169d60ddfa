#pragma once

#include <string>
#include <vector>

/// The languages that a team can choose, in the order of the list. An unknown one counts as
/// English.
namespace GuildTeamsLanguageHelper {

/// Keys of the languages' names.
std::vector<std::string> LocalizedKeys();
std::string GetLanguageLocalizedKey(const std::string& languageCode);
int GetLanguageIndexInDropdown(const std::string& languageCode);
std::string GetLanguageCodeByIndex(int languageIndex);

}  // namespace GuildTeamsLanguageHelper
