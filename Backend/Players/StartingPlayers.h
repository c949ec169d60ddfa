#pragma once

#include <string>

class LocalBackend;

/// The made-up players of `Content/Players`, from whom the game, tools and tests can start.
namespace StartingPlayers {

/// Makes one of them the player of this device, before the game starts. A device on which somebody
/// is signed in keeps its own. Throws std::runtime_error for a name that none of them has.
void SetUp(const std::string& name, LocalBackend& backend);
/// Makes one of them a user of the back end who plays on another device. Answers his id.
std::string Make(const std::string& name, LocalBackend& backend);

}  // namespace StartingPlayers
