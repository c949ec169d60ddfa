#pragma once

#include <string>

#include "Engine/Drawing/Bitmap.h"

/// Writes the pictures that a script takes. With `--blind`, they are empty and nothing is written.
class Album {
 public:
  explicit Album(std::string folder) : _folder(std::move(folder)) {}

  /// The screen as it is now. Runs no frame. Empty with `--blind`.
  static Bitmap Picture();
  /// Writes NAME.png and prints its path.
  void Add(const std::string& name, const Bitmap& picture);
  const std::string& Folder() const { return _folder; }
  bool IsEmpty() const { return _isEmpty; }

 private:
  std::string _folder;
  bool _isEmpty = true;
};
