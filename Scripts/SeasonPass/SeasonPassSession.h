#pragma once

#include "Engine/Data/Fields.h"

/// What the season pass's popup still has to replay of the player's progress; -1 where there is
/// nothing.
struct SeasonPassSession {
  bool PlayUnlock = false;  ///< of the premium pass; kept on the device only with the next change
  int BadgeAnimationStartValue = -1, BadgeAnimationEndValue = -1;
  int LevelAnimationStartValue = -1, LevelAnimationEndValue = -1;
  int LevelToPromoteFrom = -1;

  bool HasProgressAnimation() const;
  bool HasAnyAnimation() const { return HasProgressAnimation() || LevelToPromoteFrom != -1; }
  /// Forgets badges and levels, but not `LevelToPromoteFrom`.
  void ResetProgressBarAnimation();
  /// Keeps it on the device. Due after each change but that of `PlayUnlock`.
  void UpdateCache() const;

  RECORD(PlayUnlock, BadgeAnimationStartValue, BadgeAnimationEndValue, LevelAnimationStartValue,
         LevelAnimationEndValue, LevelToPromoteFrom)
};
