#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Framework/ScreenFader.h"

namespace {

/// Joins a fade that already runs in the same direction.
class FadeScreen : public GraphAction {
  FIELDS(GraphAction, fadeToBlack, delay, duration)

  void OnEnter(const Finisher& finish) override { Run(finish); }

  Task<> Run(Finisher finish) {
    Ref<ScreenFader> fader = ScreenFader::Instance();
    co_await (fadeToBlack ? fader->FadeOutToOpaqueTask(duration, delay)
                          : fader->FadeInToTransparentTask(duration, delay));
    finish();
  }

  bool fadeToBlack = false;
  float delay = 0, duration = 0.75f;
};
REGISTER(FadeScreen)

/// Base for fading objects of the world.
class FadeAction : public GraphAction {
  FIELDS(GraphAction, duration, show, waitForFadeComplete)

 public:
  void OnEnter(const Finisher& finish) override {
    const Ref<SceneObject>& target = Target();
    bool hasPictures = target && target->GetBelow<Renderer>(true);
    if (hasPictures) Run(finish);
    if (!hasPictures || !waitForFadeComplete) finish();
  }

 protected:
  virtual const Ref<SceneObject>& Target() const = 0;
  virtual Motion Fade(float alpha, float seconds) = 0;

 private:
  Task<> Run(Finisher finish) {
    co_await Fade(show ? 1 : 0, duration);
    finish();
  }

  float duration = 0;
  bool show = true, waitForFadeComplete = true;
};

/// Fades the object as a whole, from its present opacity.
class FadeObject : public FadeAction {
  FIELDS(FadeAction, objectToFade)

  const Ref<SceneObject>& Target() const override { return objectToFade; }
  Motion Fade(float alpha, float seconds) override {
    objectToFade->GetOrAdd<RendererGroup>();
    return Motions::FadeTo(objectToFade, alpha, seconds);
  }

  Ref<SceneObject> objectToFade;
};
REGISTER(FadeObject)

/// Fades each picture, from fully shown or hidden.
class FadeSprite : public FadeAction {
  FIELDS(FadeAction, spriteToFade)

  const Ref<SceneObject>& Target() const override { return spriteToFade; }
  Motion Fade(float alpha, float seconds) override {
    return Motions::Number(spriteToFade, 1 - alpha, alpha, seconds,
                           [sprites = spriteToFade->GetAllBelow<SpriteRenderer>(true)](float now) {
                             for (const Ref<SpriteRenderer>& sprite : sprites) {
                               if (sprite) sprite->SetAlpha(now);
                             }
                           });
  }

  Ref<SceneObject> spriteToFade;
};
REGISTER(FadeSprite)

}  // namespace
