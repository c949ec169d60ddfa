#pragma once

#include "Engine/Data/Fields.h"

/// What the popup of the season pass still has to replay; -1 for nothing.
struct SeasonPassSession {
  bool PlayUnlock = false;  ///< of the premium pass; stored only with the next change
  int BadgeAnimationStartValue = -1, BadgeAnimationEndValue = -1;
  int LevelAnimationStartValue = -1, LevelAnimationEndValue = -1;
  int LevelToPromoteFrom = -1;

  bool HasProgressAnimation() const;
  bool HasAnyAnimation() const { return HasProgressAnimation() || LevelToPromoteFrom != -1; }
  /// Forgets badges and levels, but not `LevelToPromoteFrom`.
  void ResetProgressBarAnimation();
  /// Stores this on the device. Call it after each change, except of `PlayUnlock`.
  void UpdateCache() const;

  RECORD(PlayUnlock, BadgeAnimationStartValue, BadgeAnimationEndValue, LevelAnimationStartValue,
         LevelAnimationEndValue, LevelToPromoteFrom)
};
