#pragma once

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Tasks/Task.h"

class DrawDevice;

/// Draws one frame: what each camera sees, in order.
namespace SceneDrawing {

void DrawFrame(DrawDevice& device);
/// What the running frame, or the next one if this has been drawn, shows: for screenshots.
Task<Bitmap> Capture();
/// Lets go of everything; the engine calls it at its end.
void Clear();

}  // namespace SceneDrawing
