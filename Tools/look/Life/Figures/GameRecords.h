#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"

/// Reads what the game records of itself (`Scripts/Analytics/README.md`).
class GameRecords {
 public:
  struct ItemChange {
    std::string item, cause;
    int amount = 0;
  };
  struct Record {
    /// The items that the player got or gave.
    std::vector<ItemChange> Items() const;

    std::string event;
    Value says;
  };

  /// The records since the last call.
  std::vector<Record> TakeNew();

 private:
  static void ReadOn(const std::string& path, std::int64_t& read, std::vector<Record>& records);

  std::map<std::string, std::int64_t> _read;  // bytes of each device's log
};
