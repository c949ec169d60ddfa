#pragma once

#include <string>
#include <string_view>

/// Changes texts. Counts whole characters, not bytes.
namespace StringExtensions {

/// The first `maxLength` characters at most.
std::string Truncate(std::string_view text, int maxLength);
/// Changes "hELLO" to "Hello".
std::string UppercaseFirst(std::string_view text);
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
/// Removes the white space at both ends.
std::string_view Trim(std::string_view text);

}  // namespace StringExtensions
