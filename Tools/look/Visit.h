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

/// Plays a script: runs the game in a temporary folder, on a clock that only the script turns.
/// Words use it.
class Visit {
 public:
  static constexpr double Frame = 1.0 / 60;
  enum class Ending { Closed, Killed };

  /// Returns the faults, each with its place in the script. Stops at a step that cannot be done.
  static std::vector<std::string> Play(const Script& script);

  Engine& GetEngine() { return *_engine; }
  Fingertip& Finger() { return *_finger; }
  Album& Pictures() { return _album; }
  LogWatch& Watch() { return _watch; }
  Ear& Hearing() { return _ear; }
  /// The last address that the game opened.
  const std::string& LastLink() const { return _lastLink; }

  /// With `--answers`, each control that does not react to a tap now is a fault.
  void TryTaps();
  /// Runs frames until `obstacle` returns an empty text. Throws its last text when a player would
  /// have given up.
  void Await(const std::function<std::string()>& obstacle);
  /// For words that are made of others: `Say("tap Shop see StorePopup")`.
  void Say(std::string_view words);
  /// Starts the game again for the same player, up to its first frame.
  void StartAgain(Ending ending, double secondsLater = 0);
  /// Starts the game again with another back end, until the next start.
  void StartElsewhere();
  /// Starts the game on the player's other device, which is empty at first.
  void ChangeDevice(double secondsLater = 0);
  /// The script goes on, but fails at the end.
  void NoteFault(const std::string& sentence);

  std::set<std::string> excused;  ///< paths of objects in which stops find no flaw
  std::set<std::string> popups;   ///< templates of the popups in pictures so far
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
  std::string _otherDevice;  // its folder; both devices use the first one's back end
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
