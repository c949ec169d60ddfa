#pragma once

#include <set>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Finds prizes that are paid twice in a life.
class Prizes {
 public:
  void Hear(const GameRecords::Record& record);
  /// Prizes that were paid again since the last call.
  std::vector<std::string> TakeRepeated();
  /// What was paid since the last `TakeRepeated` may be paid again.
  void ForgetLatest();

 private:
  std::set<std::string> _paid, _latest;
  std::vector<std::string> _repeated;
};
