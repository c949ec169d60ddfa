#include "Scripts/UI/Framework/PanelFaders.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

REGISTER(SubScreenFader)
REGISTER(SimpleScreenFader)

Task<> FadeAlpha(Ref<Image> image, float alpha, float duration) {
  while (image->GetColor().a != alpha) {
    float own = image->GetColor().a, step = duration > 0 ? Clock::UnscaledDelta() / duration : 1;
    image->SetAlpha(alpha > own ? std::min(own + step, alpha) : std::max(own - step, alpha));
    if (image->GetColor().a != alpha) co_await NextFrame();
  }
}

void SubScreenFader::OnCreated() {
  _container->SetActive(!_startClear);
  UpdateImage(_startClear ? 0 : 1);
}

void SubScreenFader::FadeOutToOpaque(std::function<void()> endFunc, float duration) {
  if (!_isFading) StartRoutine(&SubScreenFader::Fade, 1.f, std::move(endFunc), duration);
}
void SubScreenFader::FadeInToTransparent(std::function<void()> endFunc, float duration) {
  if (!_isFading) StartRoutine(&SubScreenFader::Fade, 0.f, std::move(endFunc), duration);
}

Task<> SubScreenFader::Fade(float alpha, std::function<void()> endFunc, float duration) {
  _isFading = true;
  if (alpha > 0) _container->SetActive(true);
  co_await Seconds(0);
  co_await FadeAlpha(_fadeImage, alpha, duration);
  _isFading = false;
  if (endFunc) endFunc();
}

void SimpleScreenFader::OnFadeEvent(const SimpleFadeEvent& event) {
  _fadeRoutine.Stop();
  _fadeRoutine = StartRoutine(&SimpleScreenFader::Fade, event);
}

Task<> SimpleScreenFader::Fade(SimpleFadeEvent event) {
  co_await Seconds(event.Delay);
  _fader->SetEnabled(true);
  if (event.OnFadeStarts) event.OnFadeStarts();
  co_await FadeAlpha(_fader, event.FadeIn ? 1 : 0, event.Duration);
  if (event.Callback) event.Callback();
  if (event.Disable) _fader->SetEnabled(false);
}
