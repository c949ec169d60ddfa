#pragma once

#include <functional>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Events.h"

/// Fades an image's alpha to 0 or 1, in real time. `duration` is for the whole way from 0 to 1.
Task<> FadeAlpha(Ref<Image> image, float alpha, float duration);

/// One panel that `ScreenFader` fades like the whole screen.
class SubScreenFader : public Component {
  FIELDS(Component, _container, _fadeImage, _startClear)

 public:
  // Ignored during a fade, with the callback.
  void FadeOutToOpaque(std::function<void()> endFunc, float duration);
  void FadeInToTransparent(std::function<void()> endFunc, float duration);
  bool IsFading() const { return _isFading; }
  void UpdateImage(float alpha) { _fadeImage->SetAlpha(alpha); }

 protected:
  void OnCreated() override;

 private:
  friend class ScreenFader;

  Ref<SceneObject> _container;
  Ref<Image> _fadeImage;
  bool _startClear = true;
  bool _isFading = false;
};

/// Asks all SimpleScreenFaders to fade.
struct SimpleFadeEvent : GameEvent {
  bool FadeIn = true;  ///< towards opaque
  std::function<void()> Callback;
  float Duration = 1, Delay = 0;
  bool Disable = false;  ///< switches the image off at the end
  std::function<void()> OnFadeStarts;
};

/// An image that fades on each `SimpleFadeEvent`.
class SimpleScreenFader : public Component {
  FIELDS(Component, _fader)

 protected:
  void OnCreated() override { Events::AddListener(this, &SimpleScreenFader::OnFadeEvent); }

 private:
  void OnFadeEvent(const SimpleFadeEvent& event);
  Task<> Fade(SimpleFadeEvent event);

  Ref<Image> _fader;
  Task<> _fadeRoutine;
};
