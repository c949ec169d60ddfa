#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Keys by the names that the file of hotkeys has for them, "Alpha1", where the engine says "1".
namespace KeyCodes {

/// Of the keys that went down in this frame and can be bound, in the order of their codes.
std::vector<std::string> Pressed();
/// Also false for a name that is none.
bool WasPressed(std::string_view name);
bool IsKey(std::string_view name);

}  // namespace KeyCodes
