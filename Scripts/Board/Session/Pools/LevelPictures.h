#pragma once

#include <set>
#include <string>

class SceneObject;
struct BoardProfile;

/// The first frame that shows a picture waits for its page. So that none does in the middle of a
/// move, a level's pages are asked for while the transition screen covers it.
namespace LevelPictures {

/// The templates of all its pieces: also of those that are held, queued or spawned.
std::set<std::string> PiecesOf(const BoardProfile& board);
/// In the background, all that the object and its particles show; the pages stay while it lives.
void Load(const SceneObject& object);

}  // namespace LevelPictures
