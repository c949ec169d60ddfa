#include "Scripts/UI/Profile/InputValidationUtils.h"

#include <algorithm>

#include <glib.h>

#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Profile/ProfanityFilter.h"

namespace {

constexpr const char* SupportedCharactersRegex =
    R"(^[0-9a-zàâçéèêëîïôûùüÿñæœáíóúäößµìò\x{400}-\x{4FF}\x{3131}-\x{D79D}\x{3000}-\x{30FF})"
    R"(\x{FF00}-\x{FFEF}\x{2605}-\x{2606}\x{2190}-\x{2195}\x{203B} .-]*\z)";
/// Gaps between single letters, as in "s o a p".
constexpr const char* GapsInSpelling = R"((?<!\pL)\pL\K\PL+(?=\pL(?!\pL)))";
const std::vector<std::string> DefaultSources{"_names", "_global", "global2", "english"};

bool IsUtf8(const std::string& input) {
  return g_utf8_validate(input.data(), static_cast<gssize>(input.size()), nullptr);
}

bool IsSupported(const std::string& input) {
  return IsUtf8(input) &&
         g_regex_match_simple(SupportedCharactersRegex, input.c_str(), G_REGEX_CASELESS, {});
}

/// Removes what the pattern matches. Keeps invalid text as it is.
std::string Without(const char* pattern, const std::string& input) {
  if (!IsUtf8(input)) return input;
  g_autoptr(GRegex) regex = g_regex_new(pattern, {}, {}, nullptr);
  g_autofree char* rest = g_regex_replace_literal(regex, input.c_str(), -1, 0, "", {}, nullptr);
  return rest;
}

bool HasListedWord(const std::string& input, bool removeWhitespace) {
  std::vector<std::string> sources = DefaultSources;
  if (LanguageManager::Exists()) sources.push_back(LanguageManager::GetSystemLanguageSource());
  std::vector<std::string> readings{input};
  // Keeps the plain input too: a short word is not found once it is joined to its neighbours.
  if (removeWhitespace)
    readings.insert(readings.end(), {Without(R"([\s_])", input), Without(GapsInSpelling, input)});
  return std::ranges::any_of(readings, [&](const std::string& reading) {
    return ProfanityFilter::Contains(reading, sources);
  });
}

}  // namespace

std::string InputValidationUtils::Trim(const std::string& input) {
  return Without(R"(^\s+|\s+\z)", input);
}

InputValidationResult InputValidationUtils::ValidateInpupt(const std::string& input,
                                                           bool removeWhitespace) {
  using enum InputValidationResult;
  if (Trim(input).empty()) return Empty;
  if (HasListedWord(input, removeWhitespace)) return BadWord;
  return IsSupported(input) ? Pass : UnsupportedCharacters;
}

// After a listed word, `ValidateInpupt` would let any character in.
std::string InputValidationUtils::ValidateInput(const std::string& text, int,
                                                const std::string& addedChar) {
  return IsSupported(text + addedChar) ? addedChar : "";
}
