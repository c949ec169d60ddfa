#include "Scripts/UI/Profile/InputValidationUtils.h"

#include <glib.h>

namespace {

constexpr const char* SupportedCharactersRegex =
    R"(^[0-9a-zàâçéèêëîïôûùüÿñæœáíóúäößµìò\x{400}-\x{4FF}\x{3131}-\x{D79D}\x{3000}-\x{30FF})"
    R"(\x{FF00}-\x{FFEF}\x{2605}-\x{2606}\x{2190}-\x{2195}\x{203B} .-]*\z)";

bool IsSupported(const std::string& input) {
  return g_utf8_validate(input.data(), static_cast<gssize>(input.size()), nullptr) &&
         g_regex_match_simple(SupportedCharactersRegex, input.c_str(), G_REGEX_CASELESS, {});
}

}  // namespace

std::string InputValidationUtils::Trim(const std::string& input) {
  constexpr const char* Blanks = " \t\r\n";
  std::size_t first = input.find_first_not_of(Blanks);
  return first == input.npos ? "" : input.substr(first, input.find_last_not_of(Blanks) - first + 1);
}

InputValidationResult InputValidationUtils::ValidateInpupt(const std::string& input, bool) {
  using enum InputValidationResult;
  if (Trim(input).empty()) return Empty;
  return IsSupported(input) ? Pass : UnsupportedCharacters;
}
