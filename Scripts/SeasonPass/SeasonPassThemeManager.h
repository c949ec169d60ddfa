#pragma once

#include <string>

/// The pictures of the running season's theme, as content ids; empty without a season.
class SeasonPassThemeManager {
 public:
  static std::string GetGrandPrizeBottomKey() { return ""; }
  static std::string GetGrandPrizeTopClosedKey() { return ""; }
  static std::string GetGrandPrizeTopOpenKey() { return ""; }
};
