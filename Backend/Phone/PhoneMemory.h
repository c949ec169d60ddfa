#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Records.h"

/// What the phone remembers of the game between runs, stored in the player's folder.
struct PhoneMemory {
  struct Permission {
    bool isGranted = false;
    int refusals = 0;
    RECORD(isGranted, refusals)
  };
  struct Notification {
    int id = 0, action = 0;
    std::int64_t due = 0, intervalMs = 0;
    std::string title, message, icon;
    RECORD(id, action, due, intervalMs, title, message, icon)
  };

  /// Returns the memory of a new phone if the file is missing or cannot be read.
  static PhoneMemory Load();
  void Save() const;

  std::map<std::string, Permission> permissions;
  std::vector<Notification> pending;
  std::vector<Notification> arrived;  ///< due, but not yet seen by the player
  RECORD(permissions, pending, arrived)
};
