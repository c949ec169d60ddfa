#include "Scripts/Content/Languages/GameLanguage.h"

#include <algorithm>
#include <utility>

namespace {

constexpr std::string_view ChineseFont = "NotoSansCJKkr-Medium ZH SDF.asset";

constexpr GameLanguage GameLanguages[] = {
    {"en", "English"},
    {"fr", "French"},
    {"de", "German"},
    {"it", "Italian"},
    {"ja", "Japanese", "logotypejp_mp_m_1 SDF.asset"},
    {"ko", "Korean", "NotoSansCJKkr-Medium KO SDF.asset"},
    {"pt", "Portuguese"},
    {"ru", "Russian"},
    {"es", "Spanish"},
    {"zh-CN", "Chinese (Simplified)", ChineseFont},
    {"zh-TW", "Chinese (Traditional)", ChineseFont},
};

/// A device names its Chinese by the script, or by the country.
constexpr std::pair<std::string_view, std::string_view> ChineseTags[] = {
    {"zh-Hans", "zh-CN"}, {"zh-CN", "zh-CN"}, {"zh-SG", "zh-CN"}, {"zh-Hant", "zh-TW"},
    {"zh-TW", "zh-TW"},   {"zh-HK", "zh-TW"}, {"zh-MO", "zh-TW"},
};

const GameLanguage& FindLanguage(std::string_view GameLanguage::* member, std::string_view value) {
  auto found = std::ranges::find(GameLanguages, value, member);
  return found == std::end(GameLanguages) ? GameLanguage::English() : *found;
}

}  // namespace

const GameLanguage& GameLanguage::English() { return GameLanguages[0]; }

const GameLanguage& GameLanguage::WithCode(std::string_view code) {
  return FindLanguage(&GameLanguage::code, code);
}

const GameLanguage& GameLanguage::WithName(std::string_view name) {
  return FindLanguage(&GameLanguage::name, name);
}

const GameLanguage& GameLanguage::OfDevice(std::string_view tag) {
  for (const auto& [beginning, code] : ChineseTags) {
    if (tag.starts_with(beginning)) return WithCode(code);
  }
  return WithCode(tag.substr(0, tag.find('-')));
}
