#pragma once

#include "Scripts/UI/Framework/GameCanvas.h"

/// A kind of screens for which the interface is laid out. A window can have any shape: it counts as
/// the nearest kind of its orientation.
struct ScreenKind {
  float from, to;  // width / height
  AspectRatio ratio;
  AspectRatio ratioForSetters;
  float match;  // whether the width (0) or the height (1) decides the interface's scale

  static float RatioOfScreen();
  static const ScreenKind& Current();
  /// How many times wider and higher the window is than any screen of its kind. The interface is
  /// not enlarged for it, but has more room around it.
  static Vector2 Surplus();
};
