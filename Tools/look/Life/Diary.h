#pragma once

#include <fstream>
#include <string>
#include <vector>

struct Handle;

/// What became of a simulated life, for those who design the game: a line for each sitting and each
/// return to the map, and every step.
class Diary {
 public:
  explicit Diary(const std::string& folder);

  void BeginSitting();
  void EndSitting();
  void NoteStep(const std::string& step);
  /// Before each step: which popups came unasked since the player has left the map.
  void LookAt(bool isAtHome);

 private:
  std::ofstream _file;
  std::vector<std::string> _unasked;
  bool _wasAtHome = false;
  int _levelsBefore = 0;  // at the end of the last sitting
};
