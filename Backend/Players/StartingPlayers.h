#pragma once

#include <string>

class LocalBackend;

/// The made-up players of `Content/Players`, with which the game, tools and tests can start.
namespace StartingPlayers {

/// Makes a made-up player this device's player, before the game starts. A device on which somebody
/// is signed in keeps its player. Throws std::runtime_error for an unknown name.
void SetUp(const std::string& name, LocalBackend& backend);
/// Makes a made-up player a user who plays on another device. Returns the user's id.
std::string Make(const std::string& name, LocalBackend& backend);

}  // namespace StartingPlayers
