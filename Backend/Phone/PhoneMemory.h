#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Records.h"

/// What the phone remembers of the game from one run to the next, in the player's folder.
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

  /// That of a new phone when there is none, or none that can be read.
  static PhoneMemory Load();
  void Save() const;

  std::map<std::string, Permission> permissions;
  std::vector<Notification> pending;
  std::vector<Notification> arrived;  ///< fell due, and the player has not seen them yet
  RECORD(permissions, pending, arrived)
};
