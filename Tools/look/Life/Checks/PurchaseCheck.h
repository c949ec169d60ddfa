#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What the phone's store has sold to a player, and has finished, is in his record for as long as
/// that keeps such things.
class PurchaseCheck {
 public:
  /// Of the player's present record, when it is synchronised.
  std::vector<std::string> FindMissing();

 private:
  std::map<std::string, std::int64_t> _granted;  // when
  bool _isFirst = true;
};
