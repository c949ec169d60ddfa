#pragma once

#include <string>
#include <vector>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/UI/Notices/EventManagerEvent.h"

/// Whether, where and with which notice a family of live events is announced.
namespace AnnouncementRules {

/// From the preview on, until the player has done it.
bool UntilCompleted(const EventFamily& manager);
bool FromPreviewOn(const EventFamily& manager);
bool WhileActive(const EventFamily& manager);
/// After the event's end only for who was ranked in it.
bool UntilRewardClaimed(const EventFamily& manager);

struct Places {
  bool notice = false, eventCard = false, powerUpCard = false;
  bool operator==(const Places&) const = default;
};
Places PlacesOf(NoticePlacement placement, bool isHubAvailable);

struct Announcement {
  std::string noticeClass;
  bool isEnabled = false;
  bool operator==(const Announcement&) const = default;
};
/// The configuration, which may be missing, chooses among a family's variants.
std::vector<Announcement> AnnouncementsOf(EventManagerEvent family, const BaseEventConfig* config,
                                          bool isEnabled);

}  // namespace AnnouncementRules
