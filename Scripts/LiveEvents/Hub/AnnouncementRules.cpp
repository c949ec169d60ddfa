#include "Scripts/LiveEvents/Hub/AnnouncementRules.h"

namespace AnnouncementRules {

Places PlacesOf(NoticePlacement placement, bool isHubAvailable) {
  using enum NoticePlacement;
  if (!isHubAvailable) return {.notice = true};
  return {.notice = placement == HUD || placement == HudEvtMgr || placement == HudPowerUps,
          .eventCard = placement == EventManager || placement == HudEvtMgr,
          .powerUpCard = placement == PowerUps || placement == HudPowerUps};
}

Announcement AnnouncementOf(const EventFamilyTraits& family, const BaseEventConfig* event,
                            bool isEnabled) {
  const std::vector<EventNotice>& notices = family.notices;
  if (event && event->EventVariant >= 0 && event->EventVariant < std::ssize(notices))
    return {{notices[static_cast<std::size_t>(event->EventVariant)]}, isEnabled};
  return {notices, isEnabled && !family.hidesUnknownLooks};
}

}  // namespace AnnouncementRules
