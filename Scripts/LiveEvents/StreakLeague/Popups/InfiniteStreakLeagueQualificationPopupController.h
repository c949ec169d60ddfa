#pragma once

#include "Scripts/LiveEvents/Leagues/LeagueQualificationPopup.h"

/// Leads into the league of winning streaks.
class InfiniteStreakLeagueQualificationPopupController : public LeagueQualificationPopup {
  FIELDS(LeagueQualificationPopup)

 public:
  /// In the form that fits the player.
  static void Open();

 protected:
  Ref<CommonLeaderboard> League() const override;
  std::string GetObjective() const override;
  std::function<void()> AfterReward() const override;
};
