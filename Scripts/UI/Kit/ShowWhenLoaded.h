#pragma once

#include "Engine/Interface/Canvas.h"

/// Loads a picture, puts it on an image and enables that. Changes nothing if there is no picture or
/// the image is gone.
Task<> ShowWhenLoaded(Ref<Image> image, Asset<Sprite> picture);
