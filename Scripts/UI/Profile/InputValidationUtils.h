#pragma once

#include <string>

enum class InputValidationResult { Pass, Empty, BadWord, UnsupportedCharacters };

/// Checks what players type for others to read.
namespace InputValidationUtils {

std::string Trim(const std::string& input);
/// There are no lists of bad words to check against.
InputValidationResult ValidateInpupt(const std::string& input, bool removeWhitespace);

}  // namespace InputValidationUtils
