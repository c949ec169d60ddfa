#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Sound/SoundDevice.h"

struct PopupEvent;

/// Notes all that the sound device plays in a visit. `recording.py` makes a recording of the notes.
class Ear {
 public:
  /// Returns a device to use in place of `output`, which it passes everything on to.
  std::unique_ptr<SoundDevice> Before(std::unique_ptr<SoundDevice> output);
  /// Also notes popups from now on. Call it when the engine runs.
  void Open();

  void Note(std::string_view line);
  const std::string& Notes() const { return _notes; }
  /// How many sounds have begun up to now.
  int Count() const { return static_cast<int>(_beginnings.size()); }
  /// Returns the popups that opened without a sound since the last call. The last half second is
  /// left for the next call.
  std::vector<std::string> TakeSilentPopups();

 private:
  class Device;
  struct Entrance {
    std::string popup;
    double time = 0;
  };

  void OnPopup(const PopupEvent& event);
  bool IsSilent(const Entrance& entrance) const;

  std::string _notes;
  double _time = 0;  // seconds, over all starts of the game
  std::vector<double> _beginnings;
  std::vector<Entrance> _entrances;
};
