#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct SeasonPassEventConfig : BaseEventConfig {
  struct LevelData {
    std::string Prize;  ///< a bundle
    RECORD(Prize)
  };
  struct SeasonPassLevel {
    LevelData Paid;
    RECORD(Paid)
  };
  std::vector<SeasonPassLevel> Levels;
  RECORD_OF(BaseEventConfig, Levels)
};

/// The time in which levels earn twice their badges is over.
struct SeasonPassDoubleBadgeEventEnd : GameEvent {};

/// A season of levels with prizes, free and paid.
class SeasonPassEventManager : public BaseEventManager<SeasonPassEventConfig> {
 public:
  SeasonPassEventManager();

  /// -1 for a level that earns none.
  int GetCurrentLevelEarnedBadges() const { return _earnedBadges; }
  /// The one whose prize is an outfit; 0 while no season has any.
  int GetChasePrizeLevel() const { return 0; }
  bool IsDoubleBadgeEventRunning() const { return false; }
  void Refresh() {}
  /// For tests and tools, until there are seasons.
  void Pretend(int earnedBadges) { _earnedBadges = earnedBadges; }

  /// The premium track was bought from the out-of-moves offer, whose moves come with it.
  bool MidLevelPremiumBakingPassPurchase = false;

 private:
  int _earnedBadges = -1;
};
