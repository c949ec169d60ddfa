#pragma once

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Tasks/Task.h"

class Camera;
class DrawDevice;
class Renderer;

/// Draws one frame: what each camera sees, in order.
namespace SceneDrawing {

void DrawFrame(DrawDevice& device);
/// Called for a frame that is not shown.
void SkipFrame();
/// Waits until all pictures of the latest frame are there, even covered ones, but not longer than
/// `longest` seconds.
Task<> UntilWhole(double longest);
/// A canvas, and a camera that sees it.
struct Drawn {
  Ref<Camera> camera;
  Ref<Renderer> renderer;
};
std::vector<Drawn> CanvasesInOrder();  ///< the topmost last
/// The picture of the running frame or, if that has been drawn, of the next one. For screenshots.
Task<Bitmap> Capture();
/// Whether a `Capture` waits for its picture.
bool IsCaptured();
/// Called when the engine ends.
void Clear();

}  // namespace SceneDrawing
