#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"

/// The game's small stored values, each under its key's name. Values about the player, not the
/// device, are stored per user (the table in the .cpp): code that keeps one in memory must read it
/// again when the account changes. The player's record is stored elsewhere.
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

// Callers can also use keys of their own, such as a key's name with a player's id.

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

/// Stored as 1 or 0; only 1 is true.
bool GetBoolValue(Key key);
void SetBoolValue(Key key, bool value);

float GetFloatValue(Key key, float fallback);
void SetFloatValue(Key key, float value);

/// Stored as decimal text. None if the key is missing or its text is no whole number.
std::optional<std::int64_t> GetLongValue(Key key);
void SetLongValue(Key key, std::int64_t value);

/// The values that the player's other devices need, so that they do not repeat questions and
/// offers.
Value NotesForOtherDevices();
/// Replaces this device's notes by those of the device last played on. Ignores none, which old
/// records have.
void TakeNotes(const Value& notes);

/// Begins to write changes at once. Without it, they are written within a second.
void Save();
/// Writes changes before it returns, for values that nobody else will keep.
void SaveNow();
/// Deletes the device's values, but neither users' values nor callers' own keys.
void Reset();
/// Deletes the signed-in user's values, including callers' own keys that end with the user's id.
void ResetUser();

}  // namespace PlayerKeyValue
