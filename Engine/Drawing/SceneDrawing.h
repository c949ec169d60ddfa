#pragma once

class DrawDevice;

/// Draws one frame: what each camera sees, in order.
namespace SceneDrawing {

void DrawFrame(DrawDevice& device);

}  // namespace SceneDrawing
