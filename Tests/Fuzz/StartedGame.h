#pragma once

#include <map>
#include <memory>
#include <string>

#include "Engine/Data/Value.h"
#include "Tests/Scripts/App/TestGame.h"

/// Games for the targets to feed.
namespace StartedGame {

constexpr double LongFrame = 0.1;  ///< in seconds; the engine allows no longer ones

/// The files in a player's folder after a sitting, by path. The player has played for a day, so
/// that starts are short.
const std::map<std::string, std::string>& Folder();
/// The files that a start reads, if they hold JSON or a stored document.
Value FolderAsJson();
/// The bytes of a file of `FolderAsJson`.
std::string FileOf(const Value& asJson);

/// Starts a game in that folder, with the changed files. False if it does not reach the map.
bool Start(TestGame& game, const std::map<std::string, std::string>& changed = {});

/// A game on the map, of a player with everything open. It takes input after input, and is replaced
/// when it has left the map or served for a while.
TestGame& Running();

}  // namespace StartedGame
