#pragma once

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Tasks/Task.h"

class Camera;
class DrawDevice;
class Renderer;

/// Draws one frame: what each camera sees, in order.
namespace SceneDrawing {

void DrawFrame(DrawDevice& device);
/// This frame is not to be seen, the next one perhaps.
void SkipFrame();
/// Until all pictures are there that the latest frame shows, also behind what covers them, but not
/// longer than so many seconds.
Task<> UntilWhole(double longest);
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
