#pragma once

#include <map>
#include <memory>
#include <string>

#include "Engine/Data/Value.h"
#include "Tests/Scripts/App/TestGame.h"

/// Games to be fed.
namespace StartedGame {

constexpr double LongFrame = 0.1;  ///< in seconds; games take no longer ones

/// What lay in a player's folder when he last left, by path. He has played for a day, so that a
/// start takes little time.
const std::map<std::string, std::string>& Folder();
/// What a start reads of it, as JSON: files that hold JSON or a document.
Value FolderAsJson();
/// The bytes of one of these files.
std::string FileOf(const Value& asJson);

/// Starts in that folder, over which the given files are laid. False when he does not reach the
/// map.
bool Start(TestGame& game, const std::map<std::string, std::string>& changed = {});

/// One of somebody for whom everything is open. It stands on the map and takes input after input,
/// until it has left the map or served for a while.
TestGame& Running();

}  // namespace StartedGame
