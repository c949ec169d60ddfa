#pragma once

#include <set>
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
  /// The game goes on from one of the moments since it was last settled, and what he owns must all
  /// be of the same one.
  void GoOnFromAnyMoment();
  /// When nothing is on its way: says what does not add up, and begins anew from there.
  std::vector<std::string> Settle();

 private:
  using Items = std::map<std::string, int>;

  static Items Owned();
  static Items Add(Items items, const GameRecords::ItemChange& change);
  std::vector<std::string> Compare(const Items& expected, const Items& owned) const;

  std::set<Items> _atStart;                       // what he may have owned then
  std::vector<GameRecords::ItemChange> _changes;  // since
  bool _isSilent = true;
};
