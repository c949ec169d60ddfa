// Which notifications a batch is made of, and in which order.

#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Notifications/LiveEventNotification.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Scripts/Services/Notifications/Reminders.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Sales/Popups/SaleNotification.h"
#include "Scripts/Store/StarterBundle/StarterBundleNotification.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamNotifications.h"

namespace NotificationEvents {
namespace {

using Moment = NotificationEvent::EventType;
using Scheduling =
    void (NotificationEventManager::*)(const NotificationEventManager::Notification&);

/// Logs a kind that fails, so that the others are still scheduled.
template <class Kind, class... Arguments>
void AddToBatch(Scheduling schedule, const Arguments&... arguments) {
  try {
    (NotificationEventManager::Instance().*schedule)(std::make_shared<Kind>(arguments...));
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("Error scheduling notification: {0}", error.what()));
  }
}

constexpr Scheduling AtOnce = &NotificationEventManager::ScheduleEvent;
constexpr Scheduling Staggered = &NotificationEventManager::ScheduleStaggeredEvent;

void AddReminders() {
  AddToBatch<LivesRefilledEvent>(AtOnce);
  for (int days : {1, 3, 5, 7, 14, 28}) AddToBatch<XDaysInactiveEvent>(AtOnce, days);
  AddToBatch<WelcomeBackEvent>(AtOnce);
  AddToBatch<TeamKickSoonWarning>(AtOnce);
}

void AddSales() {
  for (Moment moment : {Moment::StartingNow, Moment::EndingSevenDays, Moment::EndingOneDay})
    AddToBatch<SaleEvent>(Staggered, moment);
}

void AddTeamOrders() {
  for (Moment moment : {Moment::StartingNow, Moment::Ended, Moment::EndingOneDay})
    AddToBatch<GuildEvent>(Staggered, moment);
  AddToBatch<GuildTaskEvent>(Staggered);
}

/// Team orders also have notifications of their own. Those of sales are added before them.
void AddEvents() {
  Ref<EventFamily> orders = PlayerEventManager::Get<TeamEventManager>();
  for (const Ref<EventFamily>& family : PlayerEventManager::All(&FamilyPlaces::notification)) {
    if (family == orders) {
      AddSales();
      AddTeamOrders();
    }
    for (const auto& announcement : family->Traits().notifications.announcements)
      AddToBatch<LiveEventNotification>(Staggered, family, announcement.moments.front());
  }
}

/// All offers share two kinds, and the player gets only the last offer of each kind.
void AddStarterOffers() {
  for (std::string offer :
       {"starter_a_99", "starter_a_199", "starter_a_499", "starter_a_699", "starter_a_899",
        "starter_a_1999", "starter_a_3499", "starter_a_4999"}) {
    for (Moment moment : {Moment::EndingOneDay, Moment::Ending2hours})
      AddToBatch<StarterBundleEvent>(Staggered, offer, moment);
  }
}

void AddAllKinds() {
  AddReminders();
  AddEvents();
  if (IsFeatureOn(FeatureGates::FeatureType::STARTER_BUNDLE_V2)) AddStarterOffers();
  if (IsFeatureOn(FeatureGates::FeatureType::DAILY_CALENDAR))
    AddToBatch<DailyCalendarEvent>(AtOnce);
}

}  // namespace
}  // namespace NotificationEvents

void NotificationHelpers::ReScheduleAllEvents() {
  NotificationEventManager& manager = NotificationEventManager::Instance();
  if (!manager.CanScheduleNotifications) return;
  manager.ClearLocalNotifications();
  NotificationEvents::AddAllKinds();
  manager.FinalizeStaggeredEvents();
  manager.SaveNotificationTimers();
}
