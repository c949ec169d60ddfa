#pragma once

#include "Engine/Core/Ref.h"

class Image;
struct TeamEventTask;

/// Shows what an order bakes. If it has no picture, or its theme is not loaded, the image stays as
/// it is.
void ShowOrderPicture(const Ref<Image>& image, const TeamEventTask& order);
