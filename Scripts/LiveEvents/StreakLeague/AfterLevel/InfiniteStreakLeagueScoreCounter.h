#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Text.h"

/// The beans that have not been handed in yet, beside their picture.
class InfiniteStreakLeagueScoreCounter : public Component {
  FIELDS(Component, _scoreCounterLabel, _beanImage)

 public:
  void Init(int score) { SetScore(score); }
  /// Not while it counts.
  void SetScore(int score);
  void TweenScore(int score, float time, std::function<void()> onComplete = {});
  void FadeOut(float time);
  /// In the world, for beans to fly to.
  Vector3 GetScoreBeanLocation() const { return _beanImage->Position(); }

 private:
  void Show(int score);

  Ref<Text> _scoreCounterLabel;
  Ref<SceneObject> _beanImage;
  int currentScore = 0;
  Motion currentTween;
};
