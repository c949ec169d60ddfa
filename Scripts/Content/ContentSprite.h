#pragma once

#include <string>

#include "Engine/Content/Asset.h"

struct Sprite;

/// The picture for a content id: that of a collection, or else the one with this name or with its
/// alias in Data/SpriteAliases.json. None if all are missing.
Asset<Sprite> ContentSprite(const std::string& contentId);

/// Removes the room for a shadow that pictures of the map have around them, for use as icons.
Asset<Sprite> WithoutRoom(const Asset<Sprite>& picture);
