#pragma once

#include <string>
#include <vector>

#include "Tools/look/Life/GameRecords.h"
#include "Tools/look/Life/Ledger.h"
#include "Tools/look/Life/Prizes.h"
#include "Tools/look/Life/Progress.h"

/// What must hold all through a life. Says what does not.
class Checks {
 public:
  using Problems = std::vector<std::string>;

  void Hear(const GameRecords::Record& record);
  /// Before each step.
  Problems LookAt(bool isAtHome);
  /// He has been there for a while, and nothing happens any more.
  static Problems AtRest();
  /// The game was cut off: what it had not saved is lost, though recorded.
  void NoteKill();

 private:
  Problems AtHome();

  Ledger _ledger;
  Prizes _prizes;
  Progress _progress;
  int _stepsLost = 0;
};
