#pragma once

#include "Scripts/LiveEvents/Leagues/LeagueQualificationPopup.h"

/// The popup about qualifying for the Jelly Bean League.
class InfiniteStreakLeagueQualificationPopupController : public LeagueQualificationPopup {
  FIELDS(LeagueQualificationPopup)

 public:
  /// Shows the invitation, or the reward if the player has qualified.
  static void Open();

 protected:
  Ref<CommonLeaderboard> League() const override;
  std::string GetObjective() const override;
  std::function<void()> AfterReward() const override;
};
