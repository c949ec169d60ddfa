#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Compares the presents by mail with the mails that the player's record lists as paid: no mail
/// pays twice.
class MailCheck {
 public:
  void Hear(const GameRecords::Record& record);
  /// The player's record may have been replaced by another.
  void Forget() { _isKnown = false; }
  /// Returns what does not add up, and begins again with the present record.
  std::string Settle();

 private:
  int _presents = 0;                          // since the last `Settle`
  std::map<std::string, std::int64_t> _paid;  // when, by mail
  bool _isKnown = false;
};
