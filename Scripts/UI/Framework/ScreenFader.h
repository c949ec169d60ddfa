#pragma once

#include <functional>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Singletons.h"

class SubScreenFader;

/// Fades the whole screen to darkness and back, in real time after a delay in game time.
class ScreenFader : public SceneSingleton<ScreenFader> {
  FIELDS(SceneSingleton<ScreenFader>, _container, _fadeImage, _startClear)

 public:
  // A request in the direction that already runs is ignored, with its callback. The opposite one
  // goes on from where the screen is.
  void FadeOutToOpaque(std::function<void()> endFunc, float duration, float delay = 0);
  void FadeInToTransparent(std::function<void()> endFunc, float duration, float delay = 0);
  // These end in any case: with the fade that they join, or with what replaces theirs.
  Task<> FadeOutToOpaqueTask(float duration, float delay = 0);
  Task<> FadeInToTransparentTask(float duration, float delay = 0);
  // Of one panel, beside the screen's own fade. Ignored while that panel fades, with the callback.
  void SubFadeOutToOpaque(const Ref<SubScreenFader>& fader, std::function<void()> endFunc,
                          float duration);
  void SubFadeInToTransparent(const Ref<SubScreenFader>& fader, std::function<void()> endFunc,
                              float duration);
  /// Back at once to how the screen started.
  void CancelFade();

 protected:
  void OnCreated() override { Reset(); }

 private:
  enum class FadingState { NotFading, FadingOutToOpaque, FadingInToTransparent };

  void Fade(FadingState direction, std::function<void()> endFunc, float duration, float delay);
  Task<> RunFade(std::function<void()> endFunc, float duration, float delay);
  Task<> RunSubFade(Ref<SubScreenFader> fader, float alpha, std::function<void()> endFunc,
                    float duration);
  Task<> WaitForFade();
  void Reset();

  Ref<SceneObject> _container;  // active while the screen is not clear
  Ref<Image> _fadeImage;
  bool _startClear = true;
  FadingState _fadingState = FadingState::NotFading;
  Task<> _fadeRoutine;
};
