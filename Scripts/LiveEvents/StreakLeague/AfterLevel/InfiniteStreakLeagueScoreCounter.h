#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Text.h"

/// Shows the beans that have not been handed in yet.
class InfiniteStreakLeagueScoreCounter : public Component {
  FIELDS(Component, _scoreCounterLabel, _beanImage)

 public:
  void Init(int score) { SetScore(score); }
  /// Not shown while `TweenScore` counts.
  void SetScore(int score);
  void TweenScore(int score, float time, std::function<void()> onComplete = {});
  void FadeOut(float time);
  /// The world position to which beans fly.
  Vector3 GetScoreBeanLocation() const { return _beanImage->Position(); }

 private:
  void Show(int score);

  Ref<Text> _scoreCounterLabel;
  Ref<SceneObject> _beanImage;
  int currentScore = 0;
  Motion currentTween;
};
