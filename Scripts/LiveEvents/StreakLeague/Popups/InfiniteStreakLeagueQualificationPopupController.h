#pragma once

#include "Scripts/LiveEvents/Leagues/LeagueQualificationPopup.h"

/// Leads into the Jelly Bean League.
class InfiniteStreakLeagueQualificationPopupController : public LeagueQualificationPopup {
  FIELDS(LeagueQualificationPopup)

 public:
  /// Shows the invitation or the reward.
  static void Open();

 protected:
  Ref<CommonLeaderboard> League() const override;
  std::string GetObjective() const override;
  std::function<void()> AfterReward() const override;
};
