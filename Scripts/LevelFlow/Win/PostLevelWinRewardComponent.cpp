#include "Scripts/LevelFlow/Win/PostLevelWinRewardComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/UI/Tweens/TweenPath.h"

REGISTER(PostLevelWinRewardComponent)

constexpr float WonIconGrowSeconds = 0.35f, WonScoreFadeSeconds = 0.5f;

void PostLevelWinRewardComponent::Init(int score, const std::string& iconId, bool canTween,
                                       bool setNativeSize) {
  _canTween = canTween;
  ShowIcon(iconId, setNativeSize);
  scoreComponent.Changed().Add(
      [this](int, int value) { _score->SetText(value < 1 ? "" : ToText(value)); });
  scoreComponent.SetValue(score);
  ComponentController::Init();
}

void PostLevelWinRewardComponent::ShowIcon(const std::string& iconId, bool setNativeSize) {
  ContentManager::Instance()->GetSprite(Bind([this, setNativeSize](Asset<Sprite> sprite) {
                                          _icon->SetSprite(sprite);
                                          if (sprite && setNativeSize) _icon->SetNativeSize();
                                        }),
                                        iconId);
  _icon->Object()->SetActive(true);
  Motions::ScaleTo(_icon->Object(), {1, 1, 1}, WonIconGrowSeconds)
      .From(Vector3())
      .Ease(Easing::OutBack);
}

void PostLevelWinRewardComponent::SetScore(int score, bool shineScore) {
  scoreComponent.SetValue(score);
  if (!shineScore) return;
  for (const Ref<SceneObject>& effect : _scoreUpdatePfx) effect->SetActive(true);
}

void PostLevelWinRewardComponent::SetIconActive(bool set) {
  if (_canTween) _icon->Object()->SetActive(set);
}

void PostLevelWinRewardComponent::SetAlpha(float alpha) {
  _currTween.Stop();
  _score->SetAlpha(alpha);
}

void PostLevelWinRewardComponent::EnablePfX(bool enable) {
  for (const Ref<SceneObject>& effect : _onEnablePfx) effect->SetActive(enable);
}

void PostLevelWinRewardComponent::FadeScore(bool show) {
  if (show && !_canTween) return;
  _currTween.Stop();
  Ref<SceneObject> faded = _canTween ? _score->Object() : _canvas->Object();
  _currTween = Motions::FadeTo(faded, show ? 1 : 0, WonScoreFadeSeconds).From(show ? 0 : 1);
}
