#pragma once

#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

class CommonLeaderboard;

/// How far the player has come towards a league.
class LeagueProgressBar : public GenericProgressBarComponent {
  FIELDS(GenericProgressBarComponent, _reward)

 public:
  /// Shows nothing new once the player is through. `objective`: the content id of what counts.
  void Init(const CommonLeaderboard& league, const std::string& objective);

 private:
  Asset<Sprite> _reward;
};
