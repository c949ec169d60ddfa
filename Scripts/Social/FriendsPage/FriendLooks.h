#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Canvas.h"

/// How lists show friends.
namespace FriendLooks {

/// "Ada L" for "Ada Marie Lovelace".
std::string ShortName(const std::string& name);

/// Returns a callback that puts a portrait into `picture`, if that still exists. Without a
/// portrait, it hides `picture`.
std::function<void(Asset<Sprite>)> ShowIn(const Ref<Image>& picture);

}  // namespace FriendLooks
