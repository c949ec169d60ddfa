#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Tools/look/Life/Figures/GameRecords.h"

/// Holds the presents by mail against the mails that the player's record knows as paid: none brings
/// two.
class MailCheck {
 public:
  void Hear(const GameRecords::Record& record);
  /// The record may have become another one.
  void Forget() { _isKnown = false; }
  /// Says what does not add up, and begins anew from there.
  std::string Settle();

 private:
  int _presents = 0;                          // since it was last settled
  std::map<std::string, std::int64_t> _paid;  // when, by mail
  bool _isKnown = false;
};
