#pragma once

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Tasks/Task.h"

class Camera;
class DrawDevice;
class Renderer;

/// Draws one frame: what each camera sees, in order.
namespace SceneDrawing {

void DrawFrame(DrawDevice& device);
/// Whether no picture of the frame that was drawn last is still being loaded.
bool IsWhole();
/// Those renderers that draw what is below them, from the first drawn to the last, with the camera:
/// canvases, as touches look for them.
struct Drawn {
  Ref<Camera> camera;
  Ref<Renderer> renderer;
};
std::vector<Drawn> CanvasesInOrder();
/// What the running frame, or the next one if this has been drawn, shows: for screenshots.
Task<Bitmap> Capture();
/// Whether somebody waits for such a picture.
bool IsCaptured();
/// Lets go of everything; the engine calls it at its end.
void Clear();

}  // namespace SceneDrawing
