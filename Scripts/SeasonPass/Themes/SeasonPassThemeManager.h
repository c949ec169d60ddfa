#pragma once

#include <string>

#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

/// Texts and content ids of the season that is shown; empty without one.
class SeasonPassThemeManager {
 public:
  static std::string GetSeasonName();
  static std::string GetGrandPrizeTopOpenKey();
  static std::string GetGrandPrizeTopClosedKey();
  static std::string GetGrandPrizeBottomKey();
  /// The item of the outfit that was claimed last, or else of the next one.
  static std::string GetChasePrizeKey();
  static std::string GetChasePrizeName();
  static std::string GetChasePrizeName(const SeasonPassEventConfig::LevelData& level);
};
