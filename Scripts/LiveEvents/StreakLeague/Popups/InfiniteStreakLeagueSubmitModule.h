#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

class CustomTimer;
class InfiniteStreakLeagueScoreCounter;

/// Shows the beans at risk and the time left to hand them in, and lets the player do so or play on.
class InfiniteStreakLeagueSubmitModule : public Component {
  FIELDS(Component, _scoreCounter, _timer)
  METHODS(OnSubmit, OnContinue)

 public:
  void Init(int score, std::function<void()> onSubmit, std::function<void()> onContinue);
  void OnSubmit() { _onSubmit(); }
  void OnContinue() { _onContinue(); }

 private:
  Ref<InfiniteStreakLeagueScoreCounter> _scoreCounter;
  Ref<CustomTimer> _timer;

  std::function<void()> _onSubmit, _onContinue;
};
