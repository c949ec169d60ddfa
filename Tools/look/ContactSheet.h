#pragma once

#include "Engine/Drawing/Bitmap.h"

/// Pictures of one size, shrunk and laid out like words on a page.
class ContactSheet {
 public:
  /// With `square`, only the middle of each picture is taken.
  ContactSheet(int count, bool square) : _count(count), _square(square) {}

  void Add(const Bitmap& picture);
  const Bitmap& Picture() const { return _sheet; }

 private:
  int _count, _added = 0;
  bool _square;
  Bitmap _sheet;
};
