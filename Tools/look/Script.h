#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Launch.h"
#include "Tools/look/Word.h"

/// Where and how a script is played: what its options say.
struct Setting {
  Launch launch;
  std::string exhibit;  ///< a scene or template that is shown without the game
  Vector2 screen{1080, 1920};
  bool hasNotch = false;
  bool isBlind = false;      ///< everything but drawing
  bool isPaced = false;      ///< at the game's pace, with threads of its own, to be measured
  bool isTaught = false;     ///< tutorials take the player by the hand
  bool isCalm = false;       ///< no events, sales or offers come between
  bool isCounted = false;    ///< with the prices and prizes of the tests
  std::string onlyEvents;    ///< but those of this row of the calendar
  bool triesTaps = false;    ///< at each stop, every control in view must answer one
  bool keepsPlayer = false;  ///< his folder is copied to the pictures in the end
  std::string folder;        ///< of the pictures
};

/// Options, then words such as `tap Play wait 0.5 shot map`: from a command line or a file. All of
/// it is understood before anything is played; what is not throws std::runtime_error.
struct Script {
  struct Step {
    const Word* word = nullptr;
    std::vector<Argument> arguments;
    std::string place;  ///< for messages: "Title.tour:3: tap Play"
  };

  /// With "--script FILE" among its options, the others win over those of that file.
  static Script OfCommandLine(const std::vector<std::string>& words);
  /// As in a file: "#" begins a comment, and quotes hold together what has spaces.
  static Script OfText(std::string_view text, const std::string& name);

  Setting setting;
  std::vector<Step> steps;
};
