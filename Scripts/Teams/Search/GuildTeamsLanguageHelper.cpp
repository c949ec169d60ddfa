#include "Scripts/Teams/Search/GuildTeamsLanguageHelper.h"

#include <algorithm>
#include <iterator>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

namespace {

struct TeamLanguage {
  std::string_view key, code;
};
constexpr TeamLanguage TeamLanguages[] = {
    {"Lbl_English", "en"},      {"Lbl_Portuguese", "pt"},   {"Lbl_French", "fr"},
    {"Lbl_Italian", "it"},      {"Lbl_German", "de"},       {"Lbl_Spanish", "es"},
    {"Lbl_Russian", "ru"},      {"Lbl_Japanese", "ja"},     {"Lbl_Korean", "ko"},
    {"Lbl_Chinese_S", "zh-CN"}, {"Lbl_Chinese_T", "zh-TW"},
};

void WarnOfUnknown(const std::string& what, const char* where) {
  DebugLog::LogWarning("[GuildTeamsLanguageHelper] Cannot find " + what + " " + where +
                       " languages collection. Returning default english.");
}

}  // namespace

std::vector<std::string> GuildTeamsLanguageHelper::LocalizedKeys() {
  std::vector<std::string> keys;
  for (const TeamLanguage& language : TeamLanguages) keys.emplace_back(language.key);
  return keys;
}

std::string GuildTeamsLanguageHelper::GetLanguageLocalizedKey(const std::string& languageCode) {
  const auto* language = std::ranges::find(TeamLanguages, languageCode, &TeamLanguage::code);
  if (language != std::end(TeamLanguages)) return std::string(language->key);
  WarnOfUnknown(languageCode, "code in");
  return std::string(TeamLanguages[0].key);
}

int GuildTeamsLanguageHelper::GetLanguageIndexInDropdown(const std::string& languageCode) {
  const auto* language = std::ranges::find(TeamLanguages, languageCode, &TeamLanguage::code);
  if (language != std::end(TeamLanguages))
    return static_cast<int>(std::distance(std::begin(TeamLanguages), language));
  WarnOfUnknown(languageCode, "key in indexed");
  return 0;
}

std::string GuildTeamsLanguageHelper::GetLanguageCodeByIndex(int languageIndex) {
  if (languageIndex >= 0 && languageIndex < std::ssize(TeamLanguages))
    return std::string(TeamLanguages[languageIndex].code);
  WarnOfUnknown(ToText(languageIndex), "code in indexed");
  return std::string(TeamLanguages[0].code);
}
