#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"

REGISTER(InfiniteStreakLeagueScoreCounter)

void InfiniteStreakLeagueScoreCounter::SetScore(int score) {
  currentScore = score;
  if (currentTween.IsRunning()) return Log::Message("unable to set score");
  Show(score);
}

void InfiniteStreakLeagueScoreCounter::Show(int score) {
  _scoreCounterLabel->SetText(Format("+{0}", score));
}

void InfiniteStreakLeagueScoreCounter::TweenScore(int score, float time,
                                                  std::function<void()> onComplete) {
  auto from = static_cast<float>(currentScore), to = static_cast<float>(score);
  currentScore = score;
  currentTween = Motions::Number(Object(), from, to, time, [this](float now) {
                   Show(static_cast<int>(now));
                 }).OnEnd([this, score, onComplete = std::move(onComplete)] {
    Show(score);
    if (onComplete) onComplete();
  });
}

void InfiniteStreakLeagueScoreCounter::FadeOut(float time) {
  TweenHelpers::FadeOut(Object(), time);
}
