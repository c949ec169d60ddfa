#pragma once

#include <random>
#include <string>
#include <string_view>

/// Something that goes wrong for a player without luck.
struct Misfortune {
  /// When a misfortune can come. Home is the map, with nothing in front of it, and online. News
  /// arrive when the player starts the game, or comes back to it after hours.
  enum class Moment { Any, Home, News, Start };

  /// A random one: with `isAtStart`, for a start that has run no frame yet, otherwise for later.
  static const Misfortune& Any(bool isAtStart, std::mt19937& chance);
  /// Whether a problem only reports that back end or site cannot be reached.
  static bool IsReport(const std::string& problem);
  /// A problem that a slip or a changed clock causes now and then. More often, it is a fault.
  struct Slip {
    std::string_view report;
    int mostInALife = 5;
  };
  /// Null if the problem is none of them.
  static const Slip* FindSlip(const std::string& problem);

  /// The script, with a random choice for each "<1h|9h>".
  std::string Draw(std::mt19937& chance) const;

  std::string_view script;  ///< in the words of scripts
  Moment moment = Moment::Any;
  std::string_view end;         ///< a script that ends it, if it lasts
  bool cutsOff = false;         ///< from back end or site
  bool isForOneDevice = false;  ///< a second device would go on from an older record
};
