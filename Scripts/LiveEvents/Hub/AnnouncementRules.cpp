#include "Scripts/LiveEvents/Hub/AnnouncementRules.h"

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Hub/EventNotices.h"

namespace AnnouncementRules {

bool WhileActive(const EventFamily& manager) { return manager.IsEventActive(); }

bool FromPreviewOn(const EventFamily& manager) {
  return manager.IsPreviewActive() || manager.IsEventActive();
}

bool UntilCompleted(const EventFamily& manager) {
  return !manager.HasPlayerCompletedEvent() && FromPreviewOn(manager);
}

bool UntilRewardClaimed(const EventFamily& manager) {
  const EventConfig& event = manager.BaseCurrentEvent();
  if (!event) return false;
  if (!PlayerEventData::IsInitialized(event->Id)) return !event->IsExpired();
  const PlayerEventData& reached = PlayerEventData::GetEventData(event->Id);
  return !reached.rewardClaimed && (reached.partitionId || !event->IsExpired());
}

Places PlacesOf(NoticePlacement placement, bool isHubAvailable) {
  using enum NoticePlacement;
  if (!isHubAvailable) return {.notice = true};
  return {.notice = placement == HUD || placement == HudEvtMgr || placement == HudPowerUps,
          .eventCard = placement == EventManager || placement == HudEvtMgr,
          .powerUpCard = placement == PowerUps || placement == HudPowerUps};
}

std::vector<Announcement> AnnouncementsOf(EventManagerEvent family, const BaseEventConfig* config,
                                          bool isEnabled) {
  std::vector<std::string> variants = EventNotices::ClassesOf(family);
  if (config && config->EventVariant >= 0 && config->EventVariant < std::ssize(variants))
    return {{variants[static_cast<std::size_t>(config->EventVariant)], isEnabled}};
  // A hot streak of no known variant shows neither of its notices.
  if (family == EventManagerEvent::Hotstreak) isEnabled = false;
  std::vector<Announcement> all;
  for (const std::string& variant : variants) all.push_back({variant, isEnabled});
  return all;
}

}  // namespace AnnouncementRules
