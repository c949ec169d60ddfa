#pragma once

#include <vector>

#include "Scripts/LiveEvents/Framework/EventTraits.h"

/// Where and with which notices a family of live events is announced.
namespace AnnouncementRules {

struct Places {
  bool notice = false, eventCard = false, powerUpCard = false;
  bool operator==(const Places&) const = default;
};
Places PlacesOf(NoticePlacement placement, bool isHubAvailable);

struct Announcement {
  std::vector<EventNotice> notices;
  bool isEnabled = false;
};
/// Chooses among the family's notices by the look of `event`, which may be null.
Announcement AnnouncementOf(const EventFamilyTraits& family, const BaseEventConfig* event,
                            bool isEnabled);

}  // namespace AnnouncementRules
