#pragma once

#include <cstdint>
#include <string>

#include "Engine/Math/Vector.h"

/// Lets a sitting in which something went wrong be played again, without the days before it.
class Bookmark {
 public:
  explicit Bookmark(const std::string& folder) : _folder(folder) {}

  /// Call it between a start and its first frame.
  void Lay();
  /// Keeps the player as of `Lay`, in a folder of this name; once for each sitting.
  void Keep(const std::string& name);

 private:
  const std::string _folder;
  std::int64_t _utc = 0;
  Vector2 _screen;
  bool _isKept = false;
};
