#pragma once

#include <map>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// Has a segment for each colour, which a group of that colour next to it lights.
class ColorWheelBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  bool HasUnlitSegment(BoardPieceColor color) const {
    auto segment = EnabledColor.find(color);
    return segment != EnabledColor.end() && !segment->second;
  }

  std::map<BoardPieceColor, bool> EnabledColor;
};
