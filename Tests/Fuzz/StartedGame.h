#pragma once

#include <map>
#include <memory>
#include <string>

#include "Engine/Data/Value.h"
#include "Tests/Scripts/App/TestGame.h"

/// A game of somebody who has played for a month, to be fed.
namespace StartedGame {

/// What lay in his folder when he last left, by path.
const std::map<std::string, std::string>& Folder();
/// The same as JSON, where a file holds JSON or a document, and without the back end's own files.
Value FolderAsJson();
/// The bytes of one of these files.
std::string FileOf(const Value& asJson);

/// Starts in that folder, over which the given files are laid. False when he does not reach the
/// map.
bool Start(TestGame& game, const std::map<std::string, std::string>& changed = {});

/// One that stands on the map and takes input after input, until it has left the map or served for
/// a while.
TestGame& Running();

}  // namespace StartedGame
