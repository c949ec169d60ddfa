#include "Scripts/UI/Framework/ScreenFader.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/UI/Framework/PanelFaders.h"

REGISTER(ScreenFader)

void ScreenFader::FadeOutToOpaque(std::function<void()> endFunc, float duration, float delay) {
  Fade(FadingState::FadingOutToOpaque, std::move(endFunc), duration, delay);
}
void ScreenFader::FadeInToTransparent(std::function<void()> endFunc, float duration, float delay) {
  Fade(FadingState::FadingInToTransparent, std::move(endFunc), duration, delay);
}

void ScreenFader::Fade(FadingState direction, std::function<void()> endFunc, float duration,
                       float delay) {
  if (_fadingState == direction) return;
  _fadeRoutine.Stop();
  if (direction == FadingState::FadingOutToOpaque) _container->SetActive(true);
  _fadingState = direction;
  _fadeRoutine = StartRoutine(&ScreenFader::RunFade, std::move(endFunc), duration, delay);
}

Task<> ScreenFader::RunFade(std::function<void()> endFunc, float duration, float delay) {
  bool isOut = _fadingState == FadingState::FadingOutToOpaque;
  co_await Seconds(delay);
  co_await FadeAlpha(_fadeImage, isOut ? 1 : 0, duration);
  if (!isOut) _container->SetActive(false);
  _fadingState = FadingState::NotFading;
  if (endFunc) endFunc();
}

Task<> ScreenFader::FadeOutToOpaqueTask(float duration, float delay) {
  FadeOutToOpaque({}, duration, delay);
  return WaitForFade();
}
Task<> ScreenFader::FadeInToTransparentTask(float duration, float delay) {
  FadeInToTransparent({}, duration, delay);
  return WaitForFade();
}

Task<> ScreenFader::WaitForFade() {
  co_await Outcome(_fadeRoutine);
  co_await NextFrame();
}

void ScreenFader::SubFadeOutToOpaque(const Ref<SubScreenFader>& fader,
                                     std::function<void()> endFunc, float duration) {
  if (!fader->IsFading()) StartRoutine(&ScreenFader::RunSubFade, fader, 1.f, endFunc, duration);
}

void ScreenFader::SubFadeInToTransparent(const Ref<SubScreenFader>& fader,
                                         std::function<void()> endFunc, float duration) {
  if (!fader->IsFading()) StartRoutine(&ScreenFader::RunSubFade, fader, 0.f, endFunc, duration);
}

Task<> ScreenFader::RunSubFade(Ref<SubScreenFader> fader, float alpha,
                               std::function<void()> endFunc, float duration) {
  Ref<Image> image = fader->_fadeImage;
  fader->_isFading = true;
  if (alpha > 0) fader->_container->SetActive(true);
  co_await Seconds(0);
  co_await FadeAlpha(image, alpha, duration);
  if (fader) fader->_isFading = false;
  if (endFunc) endFunc();
}

void ScreenFader::CancelFade() {
  if (_fadingState != FadingState::NotFading) Reset();
}

void ScreenFader::Reset() {
  _fadeRoutine.Stop();
  _fadingState = FadingState::NotFading;
  _container->SetActive(!_startClear);
  _fadeImage->SetAlpha(_startClear ? 0 : 1);
}
