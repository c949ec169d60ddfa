#pragma once

#include <set>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Finds prizes that are paid twice in a life.
class Prizes {
 public:
  void Hear(const GameRecords::Record& record);
  /// The last level's reward is paid once more.
  void NoteDoubledWin() { _isWinDoubled = true; }
  /// Prizes that were paid again since the last call.
  std::vector<std::string> TakeRepeated();
  /// What was paid since the last `TakeRepeated` may be paid again.
  void ForgetLatest();

 private:
  std::set<std::string> _paid, _latest;
  std::vector<std::string> _repeated;
  bool _isWinDoubled = false;
};
