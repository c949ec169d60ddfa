#pragma once

#include <random>
#include <string>
#include <string_view>

/// Something that goes wrong for an unlucky player.
struct Misfortune {
  /// Home is the open map, online. Advertisement is while one covers the game. News arrive at a
  /// start, or after hours in the background.
  enum class Moment { Any, Home, Advertisement, News, Start };

  /// With `isAtStart`, one for a start that has run no frame yet.
  static const Misfortune& Any(bool isAtStart, std::mt19937& chance);
  /// Whether a problem only says that back end or site cannot be reached.
  static bool IsReport(const std::string& problem);
  /// What a slip or a changed clock causes now and then. More often, it is a fault.
  struct Slip {
    std::string_view report;
    int mostInALife = 5;
  };
  /// Null if the problem comes from no slip.
  static const Slip* FindSlip(const std::string& problem);

  /// Chooses one of each "<1h|9h>" in the script.
  std::string Draw(std::mt19937& chance) const;

  std::string_view script;  ///< in the words of scripts
  Moment moment = Moment::Any;
  std::string_view end;         ///< the script that ends it, if it lasts
  bool cutsOff = false;         ///< from back end or site
  bool isForOneDevice = false;  ///< a second device would go on from an older record
};
