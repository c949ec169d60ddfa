#include "Scripts/App/Audio/SoundComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/TouchTarget.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"

REGISTER(SoundComponent)
REGISTER(SoundOnCollision)

namespace {

void PlayByName(const std::string& audioId) {
  if (!audioId.empty() && AudioManager::Exists()) AudioManager::Instance()->PlaySound(audioId);
}

Ref<MusicPlayer> Music() {
  return AudioManager::Exists() ? AudioManager::Instance()->GlobalMusicPlayer() : nullptr;
}

}  // namespace

void SoundComponent::Play(std::string audioId) { PlayByName(audioId); }

void SoundComponent::PlayViaEnum(AudioIdentifier clip) {
  if (AudioManager::Exists()) AudioManager::Instance()->PlaySound(clip);
}

void SoundComponent::PlayMusicOnce(AudioIdentifier clip) {
  if (auto music = Music()) music->Play(clip, false);
}

void SoundComponent::PlayMusicLooped(AudioIdentifier clip) {
  if (auto music = Music()) music->Play(clip, true);
}

void SoundComponent::PlayMusicThenMapMusic(AudioIdentifier clip) {
  if (auto music = Music()) music->PlayMusicThenMapMusic(clip);
}

void SoundOnCollision::OnTouching(Ref<Collider>) { PlayByName(SoundToPlayOnCollisionEnter); }
