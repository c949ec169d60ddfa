#pragma once

#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Services/Notifications/NotificationEvent.h"
#include "Scripts/Services/Notifications/NotificationTiming.h"

/// The notifications that the last batch passed to the system, with the seconds until each was due.
struct LocalNotificationData {
  std::map<LocalNotifType, int> Notifications;
};

/// Holds one batch of the notifications that the device shows while the player is away.
class NotificationEventManager : public SingletonObject<NotificationEventManager> {
 public:
  using NotificationEvent = ::NotificationEvent;
  using Config = LocalNotificationConfig;
  using Notification = std::shared_ptr<NotificationEvent>;
  using Refusal = std::pair<NotificationSchedulabilityState, Notification>;

  NotificationEventManager();

  void UpdateConfig(Config config);
  /// The kind's position in the priorities; -1 if it is not listed.
  int SortOrderOf(LocalNotifType type) const;

  void ScheduleEvent(const Notification& evt);
  /// Collects a notification for `FinalizeStaggeredEvents`, and replaces an earlier one of its
  /// kind.
  void ScheduleStaggeredEvent(const Notification& evt);
  /// Moves the collected notifications out of the night and apart, and passes those to the system
  /// that still come in time.
  void FinalizeStaggeredEvents();
  void SaveNotificationTimers();
  void ClearLocalNotifications();
  /// Reports those of the last batch that the player must have received.
  void TryLocalNotificationAnalytics();

  bool IsEventScheduled(LocalNotifType type) const { return scheduledEvents.contains(type); }
  const auto& GetScheduledNotifications() const { return scheduledEvents; }
  /// The latest refusal of each kind, in any batch.
  const auto& GetFailedToScheduleNotifications() const { return failedToScheduleEvents; }

  bool CanScheduleNotifications = false;
  /// If true, notifications are accepted and saved even if the system does not allow them.
  static inline bool EnableNotificationsTesting = false;

 private:
  friend NotificationEvent;

  bool IsNew(const NotificationEvent& evt) const;
  void LoadNotificationData();

  std::map<LocalNotifType, Notification> scheduledEvents;
  std::vector<Notification> staggeredScheduleEvents;  ///< in the order in which their kinds came
  std::map<LocalNotifType, Refusal> failedToScheduleEvents;
  LocalNotificationData _notificationData;
  std::optional<Config> LocalNotifConfig;
  std::map<LocalNotifType, int> _notifSortOrder;
};
