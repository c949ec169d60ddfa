#include "Scripts/Effects/Stage/FloatingScore.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"

REGISTER(FloatingScore)

namespace {

constexpr int LevelWithOverlay = 3;

void ShowScore(const Ref<Text>& label, const std::string& text, bool isShown) {
  if (!label) return;
  label->SetText(text);
  label->SetEnabled(isShown);
}

}  // namespace

void FloatingScore::OnActivated() {
  for (const Ref<Text>& label : {_scoreText, _worldText, _worldTextOverlay})
    ShowScore(label, "", false);
}

float FloatingScore::Init(std::string text, int level, float delay) {
  StartRoutine(&FloatingScore::Display, std::move(text), level, delay);
  return _clipLength + delay;
}

Task<> FloatingScore::Display(std::string text, int level, float delay) {
  co_await EndOfFrame();
  co_await Delay(delay);
  ShowScore(_scoreText ? _scoreText : _worldText, text, true);
  ShowScore(_worldTextOverlay, text, !_scoreText && level == LevelWithOverlay);
  _animator->SetTrigger("LEVEL_" + std::to_string(level));
}
