#pragma once

#include <fstream>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures.h"
#include "Tools/look/Life/GameRecords.h"

/// What became of a simulated life, for those who make the game: "Diary.txt" has a line for each
/// sitting and each return to the map, and every step; "Figures.txt" sums it up.
class Diary {
 public:
  explicit Diary(const std::string& folder);

  void BeginSitting();
  void EndSitting();
  void NotePress(const std::string& control);
  void NoteStep(const std::string& step);
  /// Before each step: which popups came unasked since the player has left the map.
  void LookAt(bool isAtHome);
  bool IsLifeFull() const { return _figures.IsLifeFull(); }

 private:
  void ReadRecords();

  const std::string _folder;
  std::ofstream _file;
  GameRecords _records;
  Figures _figures;
  std::vector<std::string> _unasked;
  bool _wasAtHome = false;
  int _levelsBefore = 0;  // at the end of the last sitting
};
