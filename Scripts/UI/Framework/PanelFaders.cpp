#include "Scripts/UI/Framework/PanelFaders.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/UI/Framework/ScreenFader.h"

REGISTER(SubScreenFader)
REGISTER(SimpleScreenFader)

Task<> FadeAlpha(Ref<Image> image, float alpha, float duration) {
  while (image && image->GetColor().a != alpha) {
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
  ScreenFader::Instance()->SubFadeOutToOpaque(this, std::move(endFunc), duration);
}
void SubScreenFader::FadeInToTransparent(std::function<void()> endFunc, float duration) {
  ScreenFader::Instance()->SubFadeInToTransparent(this, std::move(endFunc), duration);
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
