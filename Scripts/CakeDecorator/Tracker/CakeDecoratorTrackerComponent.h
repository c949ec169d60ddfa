#pragma once

#include <functional>
#include <vector>

#include "Engine/Scene/SceneObject.h"

class Image;
struct CakeDecoratorEventUpdate;

/// The cakes of the current episode side by side, and the player's progress: the number of the
/// current cake plus the finished share of its layers, such as 2.6.
class CakeDecoratorTrackerComponent : public Component {
  FIELDS(Component, _unlockedIcons, _lockedIcons, _dots, _checkMarks, _fill, _segmentedVersion)

 public:
  void Init(float progress);
  /// Opens the padlock of the cake after the one that was just finished.
  void PlayUnlockAnimations(float progress, std::function<void()> onFinish);

 private:
  void OnUpdate(const CakeDecoratorEventUpdate& event);
  void RefreshIconSprites();
  void PlayProgressBarAnimation(float progress, std::function<void()> onFinish);
  void UnlockNextCake(const std::function<void()>& onFinish);
  float FillAt(float progress) const;

  std::vector<Ref<SceneObject>> _unlockedIcons, _lockedIcons, _dots, _checkMarks;
  Ref<Image> _fill;
  bool _segmentedVersion = true;
};
