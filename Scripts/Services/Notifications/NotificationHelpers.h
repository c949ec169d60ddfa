#pragma once

#include <functional>
#include <map>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/Services/Device/DeepLinkPath.h"

struct AppEvent;

/// Kinds of notifications that the device itself shows; the number is the notification's id.
ENUM(LocalNotifType, Invalid, Lives, Inactive1Day, Inactive3Day, Inactive5Day, Inactive7Day,
     Inactive14Day, Inactive28Day, DailyCalendar, LadderEventStart, LadderEventEnding,
     ProgressEventStart, ProgressEventEnding, BonusEventStart, BonusEventEnding, LeagueEventEnding,
     HotStreakEventStart, HotStreakEventEnding, UnlimitedEventStart, SaleEventStart,
     SaleEventEndSevenDay, SaleEventEndOneDay, GuildEventStart, GuildEventEndOneDay,
     GuildEventEnded, GuildNoTask, GuildTaskInProgress, SinglePlayerLeagueEventStart,
     SinglePlayerLeagueEventEnding, TenLayerLadderEventStart, TenLayerLadderEventEnding,
     StarterBundleEnd2H, StarterBundleEnd24H, WelcomeBackRewards, SeasonPassEventStart,
     SeasonPassEventEnding1D, SeasonPassEventEnding7D, FirstTryTreasuresEventStart,
     FirstTryTreasuresEventEnding, InfiniteStreakLeagueEventStart, InfiniteStreakLeagueEventEnding,
     TeamKickSoonWarning)

/// Notifications in the game's life: all are scheduled when it goes to the background, and
/// cancelled when it comes back. Also the player's permission for them, and push messages.
namespace NotificationHelpers {

void HandleAppEvent(const AppEvent& msg);
/// Builds one batch (NotificationBatch.cpp).
void ReScheduleAllEvents();
/// False if it was not passed to the system.
bool ScheduleLocalNotification(const std::string& message, int secondsUntilShown,
                               LocalNotifType type, DeepLinkPath path);
void RecordLocalNotification(LocalNotifType type, const std::string& status);

// The permission.
inline bool IsNotificationsAvailableOnThisPlatform() { return true; }
bool NotificationsAllowedInSystem();
/// Whether the system has not been asked yet.
bool ShouldRequestPushPermission();
/// Opens the system's question, or else its settings page. Calls back when the player returns.
void AskForPushPermission(const std::function<void()>& onComplete);
void RequestPermissionOnAndroid();
void OpenAppSettings();

// Push messages (PushMessages.cpp).
void RefreshPushTokensOnStartup();
void RegisterForPush();
void RemoveNotificationEventHandlers();
/// Any thread may call these two.
void OnTokenReceived(const std::string& token);
void OnMessageReceived(const std::map<std::string, std::string>& data);
/// Tells the back end, unless it has the token already.
void SavePushToken(const std::string& pushToken);

}  // namespace NotificationHelpers
