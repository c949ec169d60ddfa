#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"

class SceneObject;

/// Whether all pictures are loaded that the object, and what is below it, would show now. Begins to
/// load the missing ones, even if nobody sees the object yet. For things that should not appear
/// piece by piece.
bool ArePicturesThere(const SceneObject& object);

/// Seconds after which a thing appears even if pictures are missing.
constexpr double LongestWaitForPictures = 5;

/// Ends when the pictures are there, or after `LongestWaitForPictures`. Also ends with the object.
Task<> PicturesArrive(Ref<SceneObject> object);
