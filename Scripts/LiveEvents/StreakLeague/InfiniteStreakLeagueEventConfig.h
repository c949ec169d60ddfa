#pragma once

#include "Scripts/LiveEvents/Leagues/CommonLeagueEventConfig.h"

struct InfiniteStreakLeagueEventConfig : CommonLeagueEventConfig {
  int QualificationLevelWins = 0;
  std::vector<int> Multipliers;  ///< for each win in a row after qualifying; the last one stays

  // The game does not use these.
  std::string InboxTitle, InboxMessage, NotificationTitle, NotificationMessage;
  int BasePoints = 0, MultiplierLoss = 0;

  RECORD_OF(CommonLeagueEventConfig, QualificationLevelWins, Multipliers, InboxTitle, InboxMessage,
            NotificationTitle, NotificationMessage, BasePoints, MultiplierLoss)
};
