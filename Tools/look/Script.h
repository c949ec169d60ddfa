#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Launch.h"
#include "Tools/look/Word.h"

/// The options of a script.
struct Setting {
  Launch launch;
  std::string exhibit;  ///< a scene or template that is shown without the game
  Vector2 screen{1080, 1920};
  bool hasNotch = false;
  bool isBlind = false;      ///< does not draw
  bool isPaced = false;      ///< at the game's pace, with threads of its own, to be measured
  bool isTaught = false;     ///< with tutorials
  bool isCalm = false;       ///< no events, sales or offers come between
  bool isCounted = false;    ///< with the prices and prizes of the tests
  std::string onlyEvents;    ///< rows of the calendar that `isCalm` keeps
  bool triesTaps = false;    ///< at each stop, all controls in view must react to a tap
  bool keepsPlayer = false;  ///< copies the player's folder to the pictures at the end
  std::string folder;        ///< of the pictures
};

/// Options, then words such as `tap Play wait 0.5 shot map`, from a command line or a file. All are
/// read before anything is played. Throws std::runtime_error for unknown ones.
struct Script {
  struct Step {
    const Word* word = nullptr;
    std::vector<Argument> arguments;
    std::string place;  ///< for messages: "Title.tour:3: tap Play"
  };

  /// With "--script FILE", other options override those of the file.
  static Script OfCommandLine(const std::vector<std::string>& words);
  /// As in a file: "#" begins a comment, and quotes enclose words with spaces.
  static Script OfText(std::string_view text, const std::string& name);

  Setting setting;
  std::vector<Step> steps;
};
