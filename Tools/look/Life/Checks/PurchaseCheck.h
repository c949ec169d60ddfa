#pragma once

#include <set>
#include <string>
#include <vector>

/// Whether the player gets what they pay for in the phone's store: all finished purchases must be
/// in the record, and an unfinished one must be finished after the next start.
class PurchaseCheck {
 public:
  /// Call it at the end of each sitting in which the record was synchronised.
  std::vector<std::string> FindMissing();

 private:
  std::set<std::string> _unfinished;  // at the last call
};
