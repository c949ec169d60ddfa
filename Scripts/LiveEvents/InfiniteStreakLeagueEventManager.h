#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct InfiniteStreakLeagueEventConfig : BaseEventConfig {};

/// A league of the longest winning streaks.
class InfiniteStreakLeagueEventManager : public BaseEventManager<InfiniteStreakLeagueEventConfig> {
 public:
  InfiniteStreakLeagueEventManager();

  /// The command that tells a player who has just qualified.
  static constexpr const char* QualificationCommand = "OpenInfiniteStreakLeagueQualificationPopup";

  int GetPendingScore() const { return AmountAtStake(); }
};
