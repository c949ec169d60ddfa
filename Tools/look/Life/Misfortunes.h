#pragma once

#include <span>
#include <string>
#include <string_view>

/// What happens to a player who has no luck.
struct Misfortune {
  static std::span<const Misfortune> All();
  /// Whether a problem is only the game's word for being cut off from back end or site.
  static bool IsReport(const std::string& problem);

  std::string_view script;  ///< in the words of scripts
  bool cutsOff = false;
  bool isForHome = false;  ///< it can only come while the player is on the map, and online
};
