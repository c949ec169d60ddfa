#include "Scripts/App/AudioManager.h"

#include <gtest/gtest.h>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/App/MusicPlayer.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Id = AudioIdentifier;

Asset<SoundClip> Silence(const char* key, float seconds) {
  auto clip = std::make_shared<SoundClip>();
  clip->name = key;
  clip->length = seconds;
  Assets::Put(typeid(SoundClip), key, clip);
  return Asset<SoundClip>(key);
}

/// The game's own tables, with silent clips in place of the real ones.
class AudioManagerTest : public testing::Test {
 protected:
  AudioManagerTest() {
    for (const char* key : {"pop1", "star", "title", "map", "win"}) Silence(key, 2);
    audio = Templates::Make<AudioManager>("AudioManager");
    engine.Step(2);
  }
  int Playing() const { return audio->NumberOfCurrentSoundsPlaying(); }

  TestEngine engine;
  Ref<AudioManager> audio;
};

TEST_F(AudioManagerTest, DropsWhatRepeatsASoundThatHasJustBegun) {
  audio->PlaySound(Id::BASE_MATCH);
  audio->PlaySound(Id::BASE_MATCH);
  EXPECT_EQ(Playing(), 1);
  audio->PlaySound(Id::BASE_MATCH, 0.3f);
  EXPECT_EQ(Playing(), 2);
  engine.Step(2);
  audio->PlaySound(Id::BASE_MATCH);
  EXPECT_EQ(Playing(), 3);
}

TEST_F(AudioManagerTest, PlaysWhatControlsAskFor) {
  Control::SoundWanted()("BASE_MATCH");
  EXPECT_EQ(Playing(), 1);
}

TEST_F(AudioManagerTest, TheTextFormFadesOutAfterItsDuration) {
  audio->PlaySound("base_match,0.5");
  engine.StepSeconds(0.75);
  EXPECT_TRUE(audio->IsClipPlaying(Id::BASE_MATCH));
  engine.StepSeconds(0.4);
  EXPECT_FALSE(audio->IsClipPlaying(Id::BASE_MATCH));
  audio->PlaySound("no such sound");
  audio->PlaySound("BASE_MATCH,soon");
  EXPECT_EQ(Playing(), 0);
}

TEST_F(AudioManagerTest, SwitchedOffItIsSilentButMusicGoesOn) {
  audio->PlaySound(Id::QUEST_CHECKMARK);
  audio->DisableSound(true);
  audio->PlaySound(Id::BASE_MATCH);
  EXPECT_EQ(Playing(), 0);
  EXPECT_TRUE(audio->GlobalMusicPlayer()->IsMusicPlaying(Id::TITLE_MUSIC));
}

TEST_F(AudioManagerTest, TracksFadeIntoEachOther) {
  auto music = audio->GlobalMusicPlayer();
  EXPECT_TRUE(music->IsMusicPlaying(Id::TITLE_MUSIC));
  music->PlayMapMusic();
  engine.Step(3);
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
  EXPECT_FALSE(music->IsMusicPlaying(Id::TITLE_MUSIC));

  music->PlayMusicThenMapMusic(Id::WIN_MUSIC);
  engine.StepSeconds(1);
  EXPECT_TRUE(music->IsMusicPlaying(Id::WIN_MUSIC));
  engine.StepSeconds(1.5);
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));

  music->DisableMusic(true);
  engine.StepSeconds(1);
  EXPECT_FALSE(music->IsMusicPlaying(Id::MAP_MUSIC));
  music->DisableMusic(false);
  engine.Step(3);
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
}

TEST_F(AudioManagerTest, OfTwoQuickRequestsTheNewerStays) {
  auto music = audio->GlobalMusicPlayer();
  music->Play(Id::WIN_MUSIC, false);
  music->PlayMapMusic();
  engine.StepSeconds(1);
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
  EXPECT_FALSE(music->IsMusicPlaying(Id::WIN_MUSIC));
}

}  // namespace
