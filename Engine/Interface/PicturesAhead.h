#pragma once

class SceneObject;

/// Whether all pictures are loaded that the object, and what is below it, would show now. Begins to
/// load the missing ones, even if nobody sees the object yet. For things that should not appear
/// piece by piece.
bool ArePicturesThere(const SceneObject& object);

/// After so many seconds, it appears as it is.
constexpr double LongestWaitForPictures = 5;
