#pragma once

#include "Engine/Interface/Canvas.h"

/// A tooltip with a tail. The tail keeps pointing at its target when the tooltip has to make room.
class IStubbedTooltip {
 public:
  virtual ~IStubbedTooltip() = default;
  virtual Ref<Image> Stub() const = 0;
};
