#pragma once

#include "Engine/Data/Fields.h"

class Database;

/// What the back end needs of the remote value "teamConfig", which the game uses too.
struct TeamLimits {
  static constexpr int Members = 30, OwnApplications = 3, TeamApplications = 20, KeptMessages = 200;

  static TeamLimits Read(Database& tables);

  std::int64_t LifeRequestMs() const { return LifeRequestExpirationHrs * 3'600'000LL; }

  int UnlockLevelId = 0, DefaultSearchCount = 0, DefaultMessageCount = 0,
      LifeRequestExpirationHrs = 0, MaxLivesPerRequest = 0, ChatMessageCharacterLimit = 0,
      MinSearchTermLength = 0, DaysInactiveToBeKicked = 0;
  std::int64_t RewardPendingTimeMs = 0;  ///< from the end of a team event to its rewards

  RECORD(UnlockLevelId, DefaultSearchCount, DefaultMessageCount, LifeRequestExpirationHrs,
         MaxLivesPerRequest, ChatMessageCharacterLimit, MinSearchTermLength, DaysInactiveToBeKicked,
         RewardPendingTimeMs)
};
