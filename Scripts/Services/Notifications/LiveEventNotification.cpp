#include "Scripts/Services/Notifications/LiveEventNotification.h"

#include <algorithm>

#include "Scripts/LiveEvents/Framework/EventFamily.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace NotificationEvents {
namespace {

using Announcement = EventNotifications::Announcement;

const Announcement* AnnouncementAt(NotificationEvent::EventType moment, const EventFamily& family) {
  const std::vector<Announcement>& all = family.Traits().notifications.announcements;
  auto found = std::ranges::find_if(all, [moment](const Announcement& each) {
    return std::ranges::count(each.moments, moment) > 0;
  });
  return found == all.end() ? nullptr : &*found;
}

}  // namespace

LiveEventNotification::LiveEventNotification(const Ref<EventFamily>& family, EventType type)
    : _family(family) {
  const EventNotifications& said = family->Traits().notifications;
  const Announcement* announcement = AnnouncementAt(type, *family);
  if (!announcement) return;
  EventConfig event =
      said.skipsRunningEvent ? family->GetEventAfterCurrent() : family->BaseNextEvent();
  if (!event || !family->IsPlayerEligible(event)) return;
  std::string text = announcement->text;
  if (said.hasSecondWording && event->EventVariant == 1) text += "_02";
  InitEvent(event->StartTimeUtc, event->EndTimeUtc, type, announcement->kind, text, said.variants);
}

LocalNotifType LiveEventNotification::GetLocalNotifType(EventType type) const {
  const Announcement* announcement = AnnouncementAt(type, *_family);
  return announcement ? announcement->kind : LocalNotifType::Invalid;
}

NotificationEvent::Verdict LiveEventNotification::CanSchedule() const {
  if (Verdict verdict = NotificationEvent::CanSchedule(); verdict != Verdict::CanSchedule)
    return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  const EventFamilyTraits& traits = _family->Traits();
  if (!IsFeatureOn(traits.feature) || !IsFeatureOn(traits.notifications.feature))
    return Verdict::Fail_Feature_Disabled;
  return NotificationEventHelpers::CanScheduleBaseEvent(*_family, EvtType);
}

NotificationSchedulabilityState NotificationEventHelpers::CanScheduleBaseEvent(
    const EventFamily& man, NotificationEvent::EventType type) {
  using enum NotificationSchedulabilityState;
  bool isStart = type == NotificationEvent::EventType::StartingNow;
  if (man.HasPlayerCompletedEvent() || (isStart && man.IsEventActive()))
    return Fail_Schedule_Start_Notif_Event_Active_Or_Completed;
  return man.IsPlayerEligible(man.BaseNextEvent()) ? CanSchedule : Fail_Player_Inelegible;
}

}  // namespace NotificationEvents
