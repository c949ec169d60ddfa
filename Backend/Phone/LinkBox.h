#pragma once

#include <string>

/// Passes deep links to the running game, through files in the player's folder. The game's own
/// start or a second copy leaves them there.
namespace LinkBox {

bool Leave(const std::string& link);
/// Delivers the links to the game, as long as the engine runs. During an advertisement, they wait.
void Watch();

}  // namespace LinkBox
