#pragma once

#include <set>
#include <string>
#include <vector>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Compares the player's coins, stars and boosters with what the game has recorded: nothing comes
/// or goes without a cause.
class Ledger {
 public:
  void Hear(const GameRecords::Record& record);
  /// Something is paid without a record.
  void NoteSilentPayment() { _isSilent = true; }
  /// The game goes on from any moment since the last `Settle`, with all items as of that moment.
  void GoOnFromAnyMoment();
  /// Returns what does not add up, and begins again from there. For when nothing is on its way.
  std::vector<std::string> Settle();

 private:
  using Items = std::map<std::string, int>;

  static Items Owned();
  static Items Add(Items items, const GameRecords::ItemChange& change);
  std::vector<std::string> Compare(const Items& expected, const Items& owned) const;

  std::set<Items> _atStart;                       // what the player may have owned
  std::vector<GameRecords::ItemChange> _changes;  // since then
  bool _isSilent = true;
};
