/*
 * Sorts items into kinds by their id, and turns an id and an amount into the label and picture
 * that the displays use.
 */
#include "Scripts/UI/Items/Items.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/ContentSprite.h"

namespace Items {

bool IsUnlimited(const std::string& itemId) {
  return itemId == Constants::UnlimitedLivesItemId ||
         std::ranges::count(Constants::UnlimitedPreLevelBoostersId(), itemId) > 0;
}

bool IsProfilePicture(const std::string& itemId) {
  // The prefix counts anywhere in the id, not just at its start.
  return itemId.find(Constants::PROFILE_SPRITE_PREFIX) != std::string::npos;
}

std::string AmountText(const std::string& itemId, int amount, Duration duration,
                       const std::string& prefix) {
  // Only counts use the prefix: 3 gives "x3" by default and "3" with an empty prefix.
  if (!IsUnlimited(itemId)) return prefix + ToText(amount);
  if (duration == Duration::Hours) return PlayerClockManager::GetUnlimitedLivesRewardHours(amount);
  return PlayerClockManager::GetUnlimitedLivesRewardTime(amount,
                                                         duration == Duration::ShortMinutes);
}

void ShowIcon(const Ref<Image>& image, const std::string& itemId) {
  if (!image) return;
  image->SetSprite(ContentSprite(itemId));
  // Set both ways, so an image that was switched off for an item without a picture comes back for
  // the next one.
  image->SetEnabled(static_cast<bool>(image->GetSprite()));
}

}  // namespace Items
