#pragma once

class SceneObject;

/// For what should not appear piece by piece: begins to load all pictures that the object and what
/// is below it would show now, though nobody sees it yet, and answers whether they are there.
bool ArePicturesThere(const SceneObject& object);
