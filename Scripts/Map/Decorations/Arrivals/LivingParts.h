#pragma once

#include "Engine/Scene/SceneObject.h"

/// The living parts of a model: smoke, lights, sails.
namespace LivingParts {

/// Stops what moves and puts the lights out, until `Wake`.
void Sleep(const SceneObject& model);
/// One after another: smoke first, then the lights, then what turns.
void Wake(const SceneObject& model);
/// Moves the living parts to a new model of the same look, so that they go on.
void CarryOver(const SceneObject& from, const SceneObject& to);

}  // namespace LivingParts
