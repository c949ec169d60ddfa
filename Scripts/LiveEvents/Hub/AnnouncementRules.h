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
/// The look of an event, which may be missing, chooses among the notices of its family.
Announcement AnnouncementOf(const EventFamilyTraits& family, const BaseEventConfig* event,
                            bool isEnabled);

}  // namespace AnnouncementRules
