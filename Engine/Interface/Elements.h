#pragma once

#include "Engine/Interface/Canvas.h"

/// What touches ask of the interface.
namespace Elements {

/// The topmost element that takes touches at a screen point, as they are drawn; none where the
/// world lies open. Masks, groups and canvases with a sorting of their own are heeded.
Ref<Graphic> At(Vector2 screen);
/// Whether the groups above it let an object be used.
bool IsInteractable(const SceneObject& object);

/// An element's own points and the pixels of the screen, through the camera that shows it.
Vector2 FromScreen(const SceneObject& element, Vector2 pixels);
Vector2 ToScreen(const SceneObject& element, Vector2 own);

}  // namespace Elements
