#pragma once

#include <functional>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Singletons.h"

/// Fades the whole screen to black and back, in real time after a delay in game time.
class ScreenFader : public SceneSingleton<ScreenFader> {
  FIELDS(SceneSingleton<ScreenFader>, _container, _fadeImage, _startClear)

 public:
  // A request in the direction that already runs is ignored, with its callback.
  void FadeOutToOpaque(std::function<void()> endFunc, float duration, float delay = 0);
  void FadeInToTransparent(std::function<void()> endFunc, float duration, float delay = 0);
  // These end in any case: with the fade that they join, or with what replaces theirs.
  Task<> FadeOutToOpaqueTask(float duration, float delay = 0);
  Task<> FadeInToTransparentTask(float duration);
  void CancelFade();

 protected:
  void OnCreated() override;

 private:
  Ref<SceneObject> _container;
  Ref<Image> _fadeImage;
  bool _startClear = true;
};
