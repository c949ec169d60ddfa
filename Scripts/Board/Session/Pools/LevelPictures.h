#pragma once

#include <set>
#include <string>

class SceneObject;
struct BoardProfile;

/// Loads a level's pictures while the transition screen covers it. Otherwise the first frame that
/// shows a picture would wait for its page in the middle of a move.
namespace LevelPictures {

/// The templates of all pieces, including those that are held, queued or spawned.
std::set<std::string> PiecesOf(const BoardProfile& board);
/// Loads all that the object and its particles show, in the background. The pages stay while the
/// object exists.
void Load(const SceneObject& object);

}  // namespace LevelPictures
