#pragma once

#include <functional>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Singletons.h"

class SubScreenFader;

/// Fades the whole screen to darkness and back, in real time after a delay in game time.
class ScreenFader : public SceneSingleton<ScreenFader> {
  FIELDS(SceneSingleton<ScreenFader>, _container, _fadeImage, _startClear)

 public:
  // A request is ignored, with its callback, if a fade in its direction already runs. The opposite
  // fade begins at the current alpha.
  void FadeOutToOpaque(std::function<void()> endFunc, float duration, float delay = 0);
  void FadeInToTransparent(std::function<void()> endFunc, float duration, float delay = 0);
  // The tasks always end: with the fade, or as soon as another one replaces it.
  Task<> FadeOutToOpaqueTask(float duration, float delay = 0);
  Task<> FadeInToTransparentTask(float duration, float delay = 0);
  // Fade one panel, apart from the screen. Ignored during that panel's fade, with the callback.
  void SubFadeOutToOpaque(const Ref<SubScreenFader>& fader, std::function<void()> endFunc,
                          float duration);
  void SubFadeInToTransparent(const Ref<SubScreenFader>& fader, std::function<void()> endFunc,
                              float duration);
  /// Returns to the initial state at once.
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
