#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Compares presents by mail with the mails that the record lists as paid: none may pay twice.
class MailCheck {
 public:
  void Hear(const GameRecords::Record& record);
  /// The player's record may be another one now.
  void Forget() { _isKnown = false; }
  /// Returns what does not add up, and begins again from there.
  std::string Settle();

 private:
  int _presents = 0;                          // since the last `Settle`
  std::map<std::string, std::int64_t> _paid;  // when, by mail
  bool _isKnown = false;
};
