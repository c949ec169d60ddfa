#pragma once

#include <string>

#include "Engine/Core/Ref.h"

class Image;

/// What all displays of items share.
namespace Items {

/// Whether the item's amount is a duration in milliseconds.
bool IsUnlimited(const std::string& itemId);
bool IsProfilePicture(const std::string& itemId);

/// How the amount of an unlimited item is written.
enum class Duration { ShortMinutes, LongMinutes, Hours };
/// "x3", or a duration for an unlimited item.
std::string AmountText(const std::string& itemId, int amount, Duration duration,
                       const std::string& prefix = "x");

/// Shows the item on the image, if there is one. Switches the image off if the item has no picture.
void ShowIcon(const Ref<Image>& image, const std::string& itemId);

}  // namespace Items
