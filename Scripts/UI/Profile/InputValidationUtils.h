#pragma once

#include <string>

enum class InputValidationResult { Pass, Empty, BadWord, UnsupportedCharacters };

/// Checks what players type for others to read.
namespace InputValidationUtils {

std::string Trim(const std::string& input);
/// With `removeWhitespace`, a listed word is also found where blanks or underscores split it.
InputValidationResult ValidateInpupt(const std::string& input, bool removeWhitespace);
/// The check of a `TextField`: refuses unsupported characters, but not yet listed words.
std::string ValidateInput(const std::string& text, int charIndex, const std::string& addedChar);

}  // namespace InputValidationUtils
