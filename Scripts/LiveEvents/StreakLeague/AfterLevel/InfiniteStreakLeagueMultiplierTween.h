#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Asset.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Text.h"

/// What the win has brought, rising out of the machine.
class InfiniteStreakLeagueMultiplierTween : public Component {
  FIELDS(Component, _text, _goldTextMaterial)

 public:
  /// `showLarge`: of the grandest machine, in gold.
  void Init(int score, bool showLarge);
  /// By `direction` in the world; in the second part of the time it fades.
  void TweenAndFade(float time, const Vector3& direction);
  void Cancel();

 private:
  Ref<Text> _text;
  Asset<Material> _goldTextMaterial;
  std::vector<Motion> _runningTweens;
};
