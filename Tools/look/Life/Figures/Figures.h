#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "Tools/look/Life/Figures/Breakers.h"
#include "Tools/look/Life/Figures/Footprint.h"
#include "Tools/look/Life/Figures/GameRecords.h"
#include "Tools/look/Life/Figures/Homecomings.h"

/// For balancing the game: how long a life takes, which levels hold the player up, what the player
/// owns on the way, when lessons come, and what opens unasked.
class Figures {
 public:
  void BeginSitting();
  void Hear(const GameRecords::Record& record);
  /// Call it before each step.
  void LookAt(bool isAtHome);
  void NotePress(std::string_view control) { _homecomings.NotePress(control); }
  /// Whether there is nothing left to reach.
  bool IsLifeFull() const;
  /// Call it between sittings. Returns what has grown too large.
  std::vector<std::string> Measure() { return _footprint.Measure(); }
  /// Replaces the last figures, so that a life cut short has some, too.
  void Write(const std::string& path) const;
  /// The attempts that each won level took, and the coins after it, for a program to draw.
  void WriteLevels(const std::string& path) const;

 private:
  struct LevelStory {
    int attempts = 0;
    std::set<std::string> days;
    std::optional<int> coinsAfter;  // once it is won
  };

  void HearLevel(const Value& says);
  void Reach(std::string_view goal);
  std::string WorstLevels() const;

  int _sittings = 0;
  std::set<std::string> _days;
  std::map<std::string_view, std::string> _reached;  // when, by goal
  std::map<int, LevelStory> _levels;
  int _timesWithoutMoves = 0;
  std::map<std::string, int> _coinsByCause;
  Breakers _breakers;
  std::map<std::string, std::pair<int, int>> _supplies;  // got and used
  std::vector<std::string> _lessons;                     // each with its time
  Homecomings _homecomings;
  Footprint _footprint;
};
