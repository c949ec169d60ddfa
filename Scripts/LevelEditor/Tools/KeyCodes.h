#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Keys by their names in the file of hotkeys: "Alpha1", where the engine says "1".
namespace KeyCodes {

/// The keys that went down in this frame and can be bound, in the order of their codes.
std::vector<std::string> Pressed();
/// False if there is no such key.
bool WasPressed(std::string_view name);
bool IsKey(std::string_view name);

}  // namespace KeyCodes
