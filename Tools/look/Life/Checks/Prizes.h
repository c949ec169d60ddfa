#pragma once

#include <set>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Watches over prizes that are paid once in a life.
class Prizes {
 public:
  void Hear(const GameRecords::Record& record);
  /// Those that were paid again since the last call.
  std::vector<std::string> TakeRepeated();
  /// What has just been paid may come again.
  void ForgetLatest();

 private:
  std::set<std::string> _paid, _latest;
  std::vector<std::string> _repeated;
};
