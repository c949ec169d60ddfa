#pragma once

#include <string>
#include <vector>

/// The languages that a team may speak, in the order in which they are offered. Who asks for an
/// unknown one gets English.
namespace GuildTeamsLanguageHelper {

/// Keys of the languages' names.
std::vector<std::string> LocalizedKeys();
std::string GetLanguageLocalizedKey(const std::string& languageCode);
int GetLanguageIndexInDropdown(const std::string& languageCode);
std::string GetLanguageCodeByIndex(int languageIndex);

}  // namespace GuildTeamsLanguageHelper
