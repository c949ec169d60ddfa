#pragma once

#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

class CommonLeaderboard;

/// The player's progress towards a league.
class LeagueProgressBar : public GenericProgressBarComponent {
  FIELDS(GenericProgressBarComponent, _reward)

 public:
  /// Does nothing once the reward is claimed. `objective` is the content id of what is counted.
  void Init(const CommonLeaderboard& league, const std::string& objective);

 private:
  Asset<Sprite> _reward;
};
