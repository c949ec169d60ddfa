#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"

/// The remote value "teamConfig". Without it teams are locked; what it leaves out is 0.
struct TeamRemoteConfig {
  // Compared with the highest level won.
  int PreviewLevelId = 0;  ///< from here on, the player can read what teams are
  int UnlockLevelId = 0;

  // Fetching the next team event: a random wait after its start, and the number of retries.
  int MinFetchEventDelayMs = 0, MaxFetchEventDelayMs = 0;
  int MaxFetchEventRetry = 0;

  int DefaultSearchCount = 0;
  int MinSearchTermLength = 0;  ///< also for a team's name

  int LifeRequestExpirationHrs = 0;
  int MaxLivesPerRequest = 0;
  int CoinsPerLifeSent = 0;

  int DefaultMessageCount = 0;
  int ChatMessageCharacterLimit = 0;
  int MinChatRefreshDelayMs = 0;
  std::int64_t LastOnlineTimeMs = 0;  ///< how long a member counts as online

  std::int64_t RewardPendingTimeMs = 0;  ///< from the end of a team event to its rewards
  int NumSupportedTiers = 0;
  int MaxSuggestedOrder = 0;  ///< -1 for no limit

  int DaysInactiveToBeKicked = 0;  ///< until the warning; 0 for none
  std::string KickWarningLocKey;

  // A player without a team is reminded after this time, 0 for never, and gets unlimited lives.
  std::int64_t TeamResurfacingTimeMs = 0;
  std::int64_t TeamResurfacingUnlimitedLivesMs = 0;

  RECORD(PreviewLevelId, UnlockLevelId, MinFetchEventDelayMs, MaxFetchEventDelayMs,
         MaxFetchEventRetry, DefaultSearchCount, MinSearchTermLength, LifeRequestExpirationHrs,
         MaxLivesPerRequest, CoinsPerLifeSent, DefaultMessageCount, ChatMessageCharacterLimit,
         MinChatRefreshDelayMs, LastOnlineTimeMs, RewardPendingTimeMs, NumSupportedTiers,
         MaxSuggestedOrder, DaysInactiveToBeKicked, KickWarningLocKey, TeamResurfacingTimeMs,
         TeamResurfacingUnlimitedLivesMs)
};
