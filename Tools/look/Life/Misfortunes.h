#pragma once

#include <random>
#include <string>
#include <string_view>

/// What happens to a player who has no luck.
struct Misfortune {
  /// Home is the map, with nothing before it, and online. News reach him when he starts the game,
  /// or comes back to it after hours.
  enum class Moment { Any, Home, News, Start };

  /// One of those for a start that has run no frame yet, or one of the others.
  static const Misfortune& Any(bool isAtStart, std::mt19937& chance);
  /// Whether a problem is only the game's word for being cut off from back end or site.
  static bool IsReport(const std::string& problem);
  /// What a slip or a changed clock leads to, now and then. What comes more often is a fault.
  struct Slip {
    std::string_view report;
    int mostInALife = 5;
  };
  /// Null for a problem that reports none.
  static const Slip* FindSlip(const std::string& problem);

  /// The script, with one of each "<1h|9h>".
  std::string Draw(std::mt19937& chance) const;

  std::string_view script;  ///< in the words of scripts
  Moment moment = Moment::Any;
  std::string_view end;         ///< the same, for what lasts
  bool cutsOff = false;         ///< from back end or site
  bool isForOneDevice = false;  ///< the other one would go on from an older record
};
