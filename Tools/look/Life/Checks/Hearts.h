#pragma once

#include <cstdint>
#include <string>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Watches over the player's lives: each level takes one, which a win gives back; others grow back
/// with time.
class Hearts {
 public:
  void Hear(const GameRecords::Record& record);
  /// Lives have come in another way.
  void NoteGift() { _hasGift = true; }
  /// Returns what does not add up, and begins again from there.
  std::string Settle();

 private:
  int _lives = 0, _starts = 0, _wins = 0;  // since the last `Settle`
  int _full = 0;                           // how many lives the player could have then
  std::int64_t _settled = 0;
  bool _hasGift = true;
};
