#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Sound/SoundDevice.h"

struct PopupEvent;

/// Hears what the sound device is told in a visit, and writes it down: `recording.py` makes music
/// of it again.
class Ear {
 public:
  /// In place of `output`, which goes on doing its work.
  std::unique_ptr<SoundDevice> Before(std::unique_ptr<SoundDevice> output);
  /// Once the game has begun: its popups are noted too.
  void Open();

  void Note(std::string_view line);
  const std::string& Notes() const { return _notes; }
  /// How many sounds have begun up to now.
  int Count() const { return static_cast<int>(_beginnings.size()); }
  /// Popups that have entered since the last call, but for the last moment's, with no sound near.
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
