#pragma once

#include "Engine/Interface/Canvas.h"

/// Finds elements for touches.
namespace Elements {

/// The topmost element that takes touches at a screen point; none if only the world is there. Heeds
/// masks, groups and canvases with their own sorting.
Ref<Graphic> At(Vector2 screen);
/// Whether a finger at a screen point touches an element or is near enough to it, no matter what
/// lies over it.
bool IsMeant(const SceneObject& element, Vector2 screen);
/// Whether the groups on and above an object let it be used.
bool IsInteractable(const SceneObject& object);

/// Converts between an element's own points and the pixels of the screen, through the camera that
/// shows the element.
Vector2 FromScreen(const SceneObject& element, Vector2 pixels);
Vector2 ToScreen(const SceneObject& element, Vector2 own);

}  // namespace Elements
