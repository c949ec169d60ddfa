#pragma once

#include <functional>
#include <string>

#include "Engine/Data/Enum.h"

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

/// The player's permission for notifications, and what becomes of them.
namespace NotificationHelpers {

inline bool ShouldRequestPushPermission() { return false; }
inline bool NotificationsAllowedInSystem() { return true; }
inline void AskForPushPermission(const std::function<void()>& onComplete) {
  if (onComplete) onComplete();
}
void RecordLocalNotification(LocalNotifType type, const std::string& status);

}  // namespace NotificationHelpers
