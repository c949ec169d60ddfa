#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Asset.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Text.h"

/// The number of beans that a win brings, rising out of the machine.
class InfiniteStreakLeagueMultiplierTween : public Component {
  FIELDS(Component, _text, _goldTextMaterial)

 public:
  /// `showLarge` shows it in gold, for the best machine.
  void Init(int score, bool showLarge);
  /// Moves by `direction` in the world, and fades out on the way.
  void TweenAndFade(float time, const Vector3& direction);
  void Cancel();

 private:
  Ref<Text> _text;
  Asset<Material> _goldTextMaterial;
  std::vector<Motion> _runningTweens;
};
