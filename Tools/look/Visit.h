#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Engine/App/Engine.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Tools/look/Album.h"
#include "Tools/look/Answers.h"
#include "Tools/look/Ear.h"
#include "Tools/look/LogWatch.h"
#include "Tools/look/Script.h"

/// One playing of a script: the game in a folder that goes with it, on a clock that only the script
/// turns. This is what words work with.
class Visit {
 public:
  static constexpr double Frame = 1.0 / 60;
  enum class Ending { Closed, Killed };

  /// Answers the faults that were found, each with its place in the script. A step that cannot be
  /// done is the last.
  static std::vector<std::string> Play(const Script& script);

  Engine& GetEngine() { return *_engine; }
  Fingertip& Finger() { return *_finger; }
  Album& Pictures() { return _album; }
  LogWatch& Watch() { return _watch; }
  Ear& Hearing() { return _ear; }
  /// The address that the game has last handed to the system.
  const std::string& LastLink() const { return _lastLink; }

  /// With `--answers`: whatever a tap now leaves without an answer is a fault.
  void TryTaps();
  /// Runs frames until `obstacle` answers an empty text, and throws its last answer when a player
  /// would have given up.
  void Await(const std::function<std::string()>& obstacle);
  /// For words that are made of others: `Say("tap Shop see StorePopup")`.
  void Say(std::string_view words);
  /// Ends the game and starts it anew for the same player. No frame has run yet afterwards.
  void StartAgain(Ending ending, double secondsLater = 0);
  /// The same with the tables of another back end, up to the next start.
  void StartElsewhere();
  /// Closes it, and starts it for him on his other device, which begins empty.
  void ChangeDevice(double secondsLater = 0);
  /// The script goes on, and fails in the end.
  void NoteFault(const std::string& sentence);

  std::set<std::string> excused;  ///< paths of objects in which stops find no flaw
  std::set<std::string> popups;   ///< the templates of those that have been pictured
  int stops = 0;

 private:
  explicit Visit(const Setting& setting);
  ~Visit();

  void PlaySteps(const std::vector<Script::Step>& steps);
  void OpenDevices();
  void Start(std::int64_t utc);
  void ShowExhibit();
  void End();
  void LeaveBehind() const;
  void NoteFaultsOfLog();

  Setting _setting;
  std::string _formerFolder, _lastLink;
  std::string _otherDevice;  // its folder; both have the first one's back end
  ScratchFolder _scratch;
  std::string _place = "at the start";
  std::vector<std::string> _faults;
  Album _album;
  LogWatch _watch;
  Answers _answers;
  Ear _ear;
  std::optional<Engine> _engine;
  std::optional<Fingertip> _finger;
};
