#pragma once

#include <string>

#include "Engine/Drawing/Bitmap.h"

/// The pictures that a script takes. Blind, it goes through the same motions and writes nothing.
class Album {
 public:
  explicit Album(std::string folder) : _folder(std::move(folder)) {}

  /// The screen as it is now, without a frame going by; empty when blind.
  static Bitmap Picture();
  /// Writes NAME.png and prints its path.
  void Add(const std::string& name, const Bitmap& picture);
  const std::string& Folder() const { return _folder; }
  bool IsEmpty() const { return _isEmpty; }

 private:
  std::string _folder;
  bool _isEmpty = true;
};
