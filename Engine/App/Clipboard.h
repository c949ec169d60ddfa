#pragma once

#include <string>

/// The desktop's clipboard; without a window, one of our own.
namespace Clipboard {

void Set(const std::string& text);
std::string Get();

}  // namespace Clipboard
