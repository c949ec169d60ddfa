#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Holds the player's coins, stars and boosters against what the game has recorded of them: nothing
/// comes or goes without a cause.
class Ledger {
 public:
  void Hear(const GameRecords::Record& record);
  /// Something is being paid that the records do not tell of.
  void NoteSilentPayment() { _isSilent = true; }
  /// When nothing is on its way: says what does not add up, and begins anew from there.
  std::vector<std::string> Settle();
  /// What he owns now is not what came of the last time: the record is another one.
  void BeginAnew() { _isBegun = false; }

 private:
  using Items = std::map<std::string, int>;

  Items _owned;                                // when it was last settled
  Items _recorded;                             // what has come and gone since
  std::map<std::string, std::string> _causes;  // of each item since
  bool _isBegun = false, _isSilent = false;
};
