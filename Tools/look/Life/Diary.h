#pragma once

#include <fstream>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/Figures.h"
#include "Tools/look/Life/Figures/GameRecords.h"

/// Writes down a simulated life: "Diary.txt" has every sitting, return to the map, popup ("+"),
/// press and change of coins; "Figures.txt" sums it up.
class Diary {
 public:
  explicit Diary(const std::string& folder);

  void BeginSitting();
  /// Returns what has grown too large.
  std::vector<std::string> EndSitting();
  void Hear(const GameRecords::Record& record);
  void NotePress(const std::string& control);
  void NoteStep(const std::string& step);
  /// Call it before each step.
  void LookAt(bool isAtHome);
  bool IsLifeFull() const { return _figures.IsLifeFull(); }

 private:
  void NotePopups();

  const std::string _folder;
  std::ofstream _file;
  Figures _figures;
  std::vector<std::string> _shown;  // popups
  bool _wasAtHome = false;
  int _levelsBefore = 0;  // at the end of the last sitting
};
