#pragma once

#include "Engine/Interface/Canvas.h"

/// Puts a picture on an image once it has been loaded, and lets the image be seen. Without one, or
/// when the image has gone meanwhile, nothing changes.
Task<> ShowWhenLoaded(Ref<Image> image, Asset<Sprite> picture);
