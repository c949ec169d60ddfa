#pragma once

#include "Engine/Core/Ref.h"

class Image;
struct TeamEventTask;

/// Shows what an order bakes. An order without a picture, or whose theme has not been loaded, keeps
/// the one that the image has.
void ShowOrderPicture(const Ref<Image>& image, const TeamEventTask& order);
