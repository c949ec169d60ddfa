#include "Scripts/Teams/Events/TeamPromotion.h"

#include <algorithm>

#include "Scripts/Teams/Events/TeamEventData.h"

TeamPromotion TeamPromotion::Of(const TeamEventData& event, int rank, int score) {
  int fromBelow = event.PartitionSize - rank + 1;
  bool isDemoted = event.Tier >= 1 && (event.TeamsDemoted >= fromBelow || score == 0);
  bool isPromoted = score > 0 && event.Tier < event.MaxTier && event.TeamsPromoted >= rank;
  int newTier = event.Tier + (isDemoted ? -1 : isPromoted ? 1 : 0);
  return {isPromoted, isDemoted, std::clamp(newTier, 0, std::max(event.MaxTier, 0))};
}
