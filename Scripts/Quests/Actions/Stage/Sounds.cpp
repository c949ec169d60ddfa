#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

namespace {

/// Takes a sound's name, with an optional duration after a comma.
class PlayAudio : public ImmediateAction {
  FIELDS(ImmediateAction, audioString)

  void Act() override { AudioManager::Instance()->PlaySound(audioString); }

  std::string audioString;
};
REGISTER(PlayAudio)

class PlaySoundFromEnum : public ImmediateAction {
  FIELDS(ImmediateAction, Music, Delay, Loop, FadeDuration, EnumToPlay)

  void Act() override {
    if (EnumToPlay == AudioIdentifier::INVALID_AUDIO_ID) return;
    if (Music)
      AudioManager::Instance()->GlobalMusicPlayer()->Play(EnumToPlay, Loop, false, Delay,
                                                          FadeDuration);
    else
      AudioManager::Instance()->PlaySound(EnumToPlay, Delay, Loop);
  }

  bool Music = false, Loop = false;
  float Delay = 0, FadeDuration = 0;
  AudioIdentifier EnumToPlay = AudioIdentifier::INVALID_AUDIO_ID;
};
REGISTER(PlaySoundFromEnum)

class PlayMapMusic : public ImmediateAction {
  FIELDS(ImmediateAction, Delay)

  void Act() override { AudioManager::Instance()->GlobalMusicPlayer()->PlayMapMusic(Delay); }

  float Delay = 0;
};
REGISTER(PlayMapMusic)

class PlayProgressionJingle : public ImmediateAction {
  void Act() override {
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
        AudioIdentifier::PROGRESSION_JINGLE);
  }
};
REGISTER(PlayProgressionJingle)

}  // namespace
