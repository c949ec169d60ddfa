#pragma once

#include "Engine/Interface/Canvas.h"

/// What a tooltip offers that has a tail to point at something. The tail keeps pointing there when
/// the tooltip has to make room.
class IStubbedTooltip {
 public:
  virtual ~IStubbedTooltip() = default;
  virtual Ref<Image> Stub() const = 0;
};
