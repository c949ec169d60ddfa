#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Audio/AudioIdentifier.h"

/// Plays sounds when its object is shown, hidden or destroyed, and lets controls and clips play
/// others. A sound is named as AudioManager::PlaySound takes it: "POPUP_OPEN" or "POPUP_OPEN,2.5".
class SoundComponent : public Component {
  FIELDS(Component, SoundToPlayOnEnable, SoundToPlayOnDisable, SoundToPlayOnDestroy)
  METHODS(Play, PlayViaEnum, PlayMusicOnce, PlayMusicLooped, PlayMusicThenMapMusic)

 public:
  void Play(std::string audioId);
  void PlayViaEnum(AudioIdentifier clip);
  void PlayMusicOnce(AudioIdentifier clip);
  void PlayMusicLooped(AudioIdentifier clip);
  void PlayMusicThenMapMusic(AudioIdentifier clip);

 protected:
  void OnActivated() override { Play(SoundToPlayOnEnable); }
  void OnDeactivated() override { Play(SoundToPlayOnDisable); }
  void OnDestroyed() override { Play(SoundToPlayOnDestroy); }

 private:
  std::string SoundToPlayOnEnable, SoundToPlayOnDisable, SoundToPlayOnDestroy;
};

/// Plays a sound when another collider begins to touch the object's own.
class SoundOnCollision : public Component {
  FIELDS(Component, SoundToPlayOnCollisionEnter)

 protected:
  void OnTouching(Ref<Collider> other) override;

 private:
  std::string SoundToPlayOnCollisionEnter;
};
