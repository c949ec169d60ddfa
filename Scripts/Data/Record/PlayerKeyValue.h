#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"

/// The game's small stored values, each under the name of its key. What tells of the player and not
/// of the device is apart for each user (the table in the .cpp): who keeps such a value in memory
/// reads it anew when the account changes. The player's record is apart.
namespace PlayerKeyValue {

ENUM(Key, LastPlayedTime, LastPlayedUserId, LastPlayedOffline, MusicDisabled, SoundDisabled,
     PushRegistrationData, HasRequestedPushPermissionOnIOS, SentRequests, LanguageCode,
     PiggyBankConfig, PiggyBankTimer, AdTracking, LastSeenFriendsCount, FirstTimeNoLivesTriggered,
     TeamEventConfigs, LastReceivedCalendarRewardTime, InstallTime, TotalLevelsPlayedPerSession,
     LocalNotifications, UnseenChatMessageCount, LastSeenChatMessageTimestamp,
     SinglePlayerLeagueLastSeenLeaderboard, EventManagerEventSeenStates,
     SinglePlayerLeagueLatestEventEndTime, SinglePlayerLeagueQualifiedConfigId,
     TeamEventCachedTheme, CloudFuncPreferredRegion, LastPlayedLevelOverLevelAttemptTime,
     LastPlayedLevelOverLevelAttemptThreshold, StarterBundlesV2Data,
     LastStarterBundleV2HCAutoSurfaceShowTime, StarterBundlesV2LastChanceDeclined,
     GuildOrderSuggestionDismissed, GuildOrderSuggestionDismissedCount, D0CoinSpend,
     D0CoinSpendAttributionEventSent, TosAccepted, LastWelcomeBackCheckTime,
     LastWelcomeBackRewardClaimTime, WelcomeBackRewardReadyToClaim,
     EasyLevelsAfterPurchaseLevelsRemaining, SecondD0CoinSpendAttributionEventSent,
     BakingPassSessionData, BakingPassCachedPrizeData, BakingPrizeCachedConfig,
     LapsedPayerLastChanceDeclined, GlobalLeaderboardCachedEventId, GlobalLeaderboardCachedScore,
     InfiniteStreakLeagueLastSeenLeaderboard, InfiniteStreakLeagueLatestEventEndTime,
     InfiniteStreakLeagueQualifiedConfigId, InfiniteStreakLeagueResetBeansOnRestart,
     FreeLifeRefillTriggered, HasRequestedPushPermissionOnAndroid, HasSeenWrenfoldPromo)

// Besides the keys, callers can use texts of their own, such as a key's name with a player's id.

bool HasDataForKey(Key key);
bool HasDataForKey(std::string_view textKey);
void DeleteValue(Key key);
void DeleteValue(std::string_view textKey);

std::string GetStringValue(Key key, std::string_view fallback = "");
std::string GetStringValue(std::string_view textKey, std::string_view fallback = "");
void SetStringValue(Key key, std::string_view value);
void SetStringValue(std::string_view textKey, std::string_view value);

int GetIntValue(Key key, int fallback = 0);
int GetIntValue(std::string_view textKey, int fallback);
void SetIntValue(Key key, int value);
void SetIntValue(std::string_view textKey, int value);

/// Kept as 1 or 0; nothing but 1 is true.
bool GetBoolValue(Key key);
void SetBoolValue(Key key, bool value);

float GetFloatValue(Key key, float fallback);
void SetFloatValue(Key key, float value);

/// Kept as a decimal text. None for a missing key and for a text that is no such number.
std::optional<std::int64_t> GetLongValue(Key key);
void SetLongValue(Key key, std::int64_t value);

/// What the player's other devices have to know too, or they would ask and offer once more.
Value NotesForOtherDevices();
/// Those of the device that he has last played on, in place of this one's. None are from before
/// they went along, and change nothing.
void TakeNotes(const Value& notes);

/// Hands changes over to be written to the device at once.
void Save();
/// They are on the disk when this returns: before somebody else forgets what only stands here.
void SaveNow();
/// Deletes the device's values of all keys, but no user's, and none under texts of the callers'
/// own.
void Reset();
/// Deletes the signed-in user's, also those under texts of the callers' own that end with his id.
void ResetUser();

}  // namespace PlayerKeyValue
