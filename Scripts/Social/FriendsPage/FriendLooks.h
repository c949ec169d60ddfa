#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Canvas.h"

/// How lists show friends.
namespace FriendLooks {

/// "Ada Marie Lovelace" as "Ada L": members of the social network.
std::string ShortName(const std::string& name);

/// Puts a portrait into its picture when it comes, if that is still there; without one, what lies
/// behind the picture is seen.
std::function<void(Asset<Sprite>)> ShowIn(const Ref<Image>& picture);

}  // namespace FriendLooks
