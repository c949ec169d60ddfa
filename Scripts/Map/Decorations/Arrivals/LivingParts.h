#pragma once

#include "Engine/Scene/SceneObject.h"

/// What lives on a model: its smoke, its lights, its sails.
namespace LivingParts {

/// It lies still until it is woken, and no light burns.
void Sleep(const SceneObject& model);
/// One after another: smoke first, then the lights, and at last what turns.
void Wake(const SceneObject& model);
/// A model that takes the place of its like goes on living as that did.
void CarryOver(const SceneObject& from, const SceneObject& to);

}  // namespace LivingParts
