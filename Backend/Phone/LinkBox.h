#pragma once

#include <string>

/// How a deep link reaches the game: it is left in the player's folder, by the game's own start or
/// by a second copy, and the running game looks there.
namespace LinkBox {

bool Leave(const std::string& link);
/// Hands over what is left there, as long as the engine runs.
void Watch();

}  // namespace LinkBox
