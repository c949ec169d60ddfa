#pragma once

#include "Engine/Content/Asset.h"

struct Sprite;

/// The picture of something that stands on the map, without the room that it has for its shadow.
Asset<Sprite> MapIcon(const Asset<Sprite>& picture);
