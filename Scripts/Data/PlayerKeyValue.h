#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Enum.h"

/// The game's small stored values, each under the name of its key. The player's record is apart.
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

bool HasDataForKey(Key key);
std::string GetStringValue(Key key, const std::string& fallback = "");
void SetStringValue(Key key, const std::string& value);
int GetIntValue(Key key, int fallback = 0);
void SetIntValue(Key key, int value);
bool GetBoolValue(Key key);
void SetBoolValue(Key key, bool value);

}  // namespace PlayerKeyValue
