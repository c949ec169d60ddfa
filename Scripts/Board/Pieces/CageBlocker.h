#pragma once

#include "Scripts/Board/Model/AboveBoardBaseObject.h"

/// Holds whatever piece stands in its cell, until its last layer breaks.
class CageBlocker : public AboveBoardBaseObject {
  FIELDS(AboveBoardBaseObject)

 public:
  void CagePiece();
  int CurrentLayer() const { return _currentLayer; }

 private:
  int _currentLayer = 0;
};
