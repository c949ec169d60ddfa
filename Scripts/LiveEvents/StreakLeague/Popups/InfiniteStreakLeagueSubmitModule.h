#pragma once

#include <functional>

#include "Engine/Scene/SceneObject.h"

class InfiniteStreakLeagueScoreCounter;

/// The beans at risk, and the choice between handing them in and playing on.
class InfiniteStreakLeagueSubmitModule : public Component {
  FIELDS(Component, _scoreCounter)
  METHODS(OnSubmit, OnContinue)

 public:
  void Init(int score, std::function<void()> onSubmit, std::function<void()> onContinue);
  void OnSubmit() { _onSubmit(); }
  void OnContinue() { _onContinue(); }

 private:
  Ref<InfiniteStreakLeagueScoreCounter> _scoreCounter;

  std::function<void()> _onSubmit, _onContinue;
};
