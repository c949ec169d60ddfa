#pragma once

#include "Scripts/LiveEvents/Leagues/CommonLeagueEventConfig.h"

struct InfiniteStreakLeagueEventConfig : CommonLeagueEventConfig {
  int QualificationLevelWins = 0;
  std::vector<int> Multipliers;  ///< from the first win after qualifying on; the last one stays

  // Only carried along.
  std::string InboxTitle, InboxMessage, NotificationTitle, NotificationMessage;
  int BasePoints = 0, MultiplierLoss = 0;

  RECORD_OF(CommonLeagueEventConfig, QualificationLevelWins, Multipliers, InboxTitle, InboxMessage,
            NotificationTitle, NotificationMessage, BasePoints, MultiplierLoss)
};
