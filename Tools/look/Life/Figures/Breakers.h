#pragma once

#include <map>
#include <ostream>
#include <string>

#include "Tools/look/Life/Figures/GameRecords.h"

/// The breakers that the player gets, from where, and those that are used.
class Breakers {
 public:
  void Hear(const GameRecords::Record& record);
  /// A level is won, which may have brought some.
  void NoteWin(int level);
  void WriteTo(std::ostream& text) const;

 private:
  struct Count {
    int got = 0, used = 0;
  };

  Count _all;
  std::map<int, Count> _afterLevels;
  std::map<std::string, int> _gotByCause, _usedByKind;
};
