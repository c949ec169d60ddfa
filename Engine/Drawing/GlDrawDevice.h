#pragma once

#include <functional>

#include "Engine/Drawing/DrawDevice.h"

/// Draws with OpenGL ES 3 in the context that is current on this thread, which must outlive the
/// device. `size` returns the target's size in pixels, `show` brings a finished frame to the
/// screen.
std::unique_ptr<DrawDevice> MakeGlDrawDevice(std::function<Vector2()> size,
                                             std::function<void()> show);
