#pragma once

#include <functional>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Tweens/TweenController.h"

/// A bar that counts up to the player's progress, with sparks at its end and a reward behind it.
class ProgressBarAddon : public Component {
  FIELDS(Component, _bar, _progressText, _duration, _delay, _static, _rewardRect, _rewardImage,
         _progressFXRect, _particles)

 public:
  /// If `total` is 0, the bar is empty and its reward a secret.
  void Init(int total, int current, const std::string& rewardKey = "");
  /// `clearOnComplete` empties the bar afterwards. A static bar neither moves nor calls back.
  void TweenTo(int target, bool clearOnComplete = false, std::function<void()> callback = {});
  void ClearParticles();

 protected:
  void OnDestroyed() override { _tween.Stop(); }

 private:
  void ShowRatio(float ratio);
  void FinishTween();
  void OnKillTweenEvent(const Tween::KillTweensEvent& event) { _tween.Stop(); }

  Ref<Slider> _bar;
  Ref<Text> _progressText;
  float _duration = 0.6f, _delay = 0;
  bool _static = false;
  Ref<SceneObject> _rewardRect;
  Ref<Image> _rewardImage;
  Ref<Rectangle> _progressFXRect;
  std::vector<Ref<Particles>> _particles;

  int _current = 0, _target = 0, _total = 0;
  bool _clearOnComplete = false;
  std::function<void()> _callback;
  Motion _tween;
};
