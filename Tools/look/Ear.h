#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Sound/SoundDevice.h"

struct PopupEvent;

/// Notes what the sound device plays. `recording.py` makes a recording of the notes.
class Ear {
 public:
  /// A device that notes all that it passes on to `output`.
  std::unique_ptr<SoundDevice> Before(std::unique_ptr<SoundDevice> output);
  /// Notes popups, too. Call it when the engine runs.
  void Open();

  void Note(std::string_view line);
  const std::string& Notes() const { return _notes; }
  /// How many sounds have begun up to now.
  int Count() const { return static_cast<int>(_beginnings.size()); }
  /// Popups that opened without a sound since the last call, except in the last half second.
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
