#pragma once

#include <string>

#include "Engine/Content/Asset.h"

struct Sprite;

/// The picture for a content id: the one of that name, or the one that Data/SpriteAliases.json
/// gives for it. None for an id without a picture.
Asset<Sprite> ContentSprite(const std::string& contentId);

/// What stands on the map has room for its shadow around it, of which an icon wants nothing.
Asset<Sprite> WithoutRoom(const Asset<Sprite>& picture);
