#include <cstdio>
#include <exception>

#include "Tools/look/Visit.h"

namespace {

constexpr const char* Usage = R"(Plays a script in a player's place, and takes pictures:
  look --player New see PlayButton stop title        the game
  look --level 3 cell 0,4 boardsheet move 20 3       a level, ready for its first tap
  look Gallery tap TextsTab wait 0.5 turn shot wide  a scene or template alone
Without a picture in the script there is one at its end. Tests/Tour/README.md says what fails it.

Options, before all else: those of ./play (--player, --at, --level, --seed and so on), and
  --script FILE                options and words from a file
  --size WIDTHxHEIGHT          the screen, 1080x1920 if not given
  --notch                      gives it a notch
  --out FOLDER                 for the pictures, build/look if not given
  --blind                      checks all, draws nothing
  --paced                      keeps the game's pace and threads, so that it can be measured
  --taught                     tutorials come as in the game; otherwise nobody explains anything
  --calm                       no events, sales or offers come between
  --only ROWS                  but what these rows of the calendar bring: --only Seasons,Leagues
  --counted                    with the prices and prizes of the tests, as in the tour
  --answers                    --blind, and taps every control at each stop: see the README
  --keep                       leaves the player's folder with the pictures, and what was heard

An OBJECT is a name, a class, or a path that begins with one (Play, PausePopupController/Quit).
A SPOT is an object, or a point of the picture (540,960). A SPAN is 90s, 30m, 1.5h or 7d.
)";

}  // namespace

int main(int count, char** words) {
  std::vector<std::string> all(words + 1, words + count);
  if (all.empty() || all[0] == "--help" || all[0] == "-h") {
    std::printf("%s%s", Usage, Words::Help().c_str());
    return all.empty() ? 2 : 0;
  }
  std::vector<std::string> faults;
  try {
    faults = Visit::Play(Script::OfCommandLine(all));
  } catch (const std::exception& error) {
    faults = {error.what()};
  }
  for (const std::string& fault : faults) std::fprintf(stderr, "look: %s\n", fault.c_str());
  return faults.empty() ? 0 : 1;
}
