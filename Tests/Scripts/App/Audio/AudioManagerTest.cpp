#include "Scripts/App/Audio/AudioManager.h"

#include <gtest/gtest.h>

#include "Engine/App/Device.h"
#include "Engine/Content/Template.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Tests/Engine/Sound/SilentClip.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Id = AudioIdentifier;

Task<> PlayInNextFrame(Ref<AudioManager> audio) {
  co_await NextFrame();
  audio->PlaySound(Id::BASE_MATCH);
}

/// The game's own sound tables, with silent clips.
class AudioManagerTest : public testing::Test {
 protected:
  AudioManagerTest() {
    for (const char* key : {"button", "pop", "star", "title", "map", "win"}) SilentClip(key, 2);
    audio = Templates::Make<AudioManager>("AudioManager");
    engine.Step(2);
  }
  int Playing() const { return audio->NumberOfCurrentSoundsPlaying(); }
  static SoundSource::Place PlaceIn(std::string_view piece) {
    for (const Ref<SoundSource>& source : World::FindAll<SoundSource>())
      if (source->IsPlaying() && source->Clip()->name == piece) return source->Where();
    return {.take = -1, .time = -1};
  }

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

TEST_F(AudioManagerTest, DropsARepetitionInTheNextFrameHoweverLateItComesThere) {
  audio->StartRoutine([this] { return PlayInNextFrame(audio); });
  engine.Step(2);
  EXPECT_EQ(Playing(), 1);
  audio->PlaySound(Id::BASE_MATCH);
  EXPECT_EQ(Playing(), 1);
}

TEST_F(AudioManagerTest, PlaysWhatControlsAskFor) {
  Control::SoundWanted()("BASE_MATCH");
  EXPECT_EQ(Playing(), 1);
  Control::SoundWanted()("");  // a control that names no sound
  EXPECT_TRUE(audio->IsClipPlaying(Id::BUTTON_CLICK));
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

TEST_F(AudioManagerTest, AJingleThatWasCutOffGivesWayToTheMapsTheme) {
  auto music = audio->GlobalMusicPlayer();
  music->PlayMusicThenMapMusic(Id::WIN_MUSIC);
  engine.StepSeconds(0.5);
  music->StopMusic();  // as for an advertisement
  engine.StepSeconds(5);
  music->PlayLastMusic();
  engine.StepSeconds(0.5);
  EXPECT_FALSE(music->IsMusicPlaying(Id::WIN_MUSIC));
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
}

TEST_F(AudioManagerTest, MusicSwitchedOffDuringAJingleComesBackAsTheMapsTheme) {
  auto music = audio->GlobalMusicPlayer();
  music->PlayMusicThenMapMusic(Id::WIN_MUSIC);
  engine.StepSeconds(0.5);
  music->DisableMusic(true);
  engine.StepSeconds(2);
  music->DisableMusic(false);
  engine.StepSeconds(0.5);
  EXPECT_FALSE(music->IsMusicPlaying(Id::WIN_MUSIC));
  EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
}

/// `place` is where the loop is a second after it returns.
TEST_F(AudioManagerTest, ALoopGoesOnWhereItWasAndItsTakesFollowEachOther) {
  struct Case {
    double heard;
    float place;
    int takesOn;
  };
  auto clip = std::make_shared<SoundClip>();
  clip->name = "map";
  clip->takes.assign(3, {.length = 100});
  Assets::Put(typeid(SoundClip), "map", clip);
  auto music = audio->GlobalMusicPlayer();
  auto playMap = [&](double seconds) {
    music->PlayMapMusic();
    engine.StepSeconds(seconds);
    SoundSource::Place place = PlaceIn("map");
    music->Play(Id::TITLE_MUSIC, true);
    engine.StepSeconds(2);
    return place;
  };
  for (const Case& each : {Case{10, 11, 0}, Case{100, 1, 1}, Case{105, 1, 1}, Case{105, 1, 1}}) {
    SCOPED_TRACE(Format("{0} seconds", each.heard));
    int before = playMap(each.heard).take;
    SoundSource::Place after = playMap(1);
    EXPECT_NEAR(after.time, each.place, 1);
    EXPECT_EQ(after.take, (before + each.takesOn) % 3);
  }
}

TEST_F(AudioManagerTest, AtTheNextStartOnlyTheTitleBeginsAnew) {
  for (const char* key : {"title", "map"}) SilentClip(key, 100);
  for (float place : {0, 10, 20}) {
    audio->Object()->Destroy();
    engine.Step();
    audio = Templates::Make<AudioManager>("AudioManager");
    engine.StepSeconds(3);
    EXPECT_NEAR(PlaceIn("title").time, 3, 0.5);
    audio->GlobalMusicPlayer()->PlayMapMusic();
    engine.StepSeconds(0.2);
    EXPECT_NEAR(PlaceIn("map").time, place, 0.5);
    engine.StepSeconds(9.8);
    Device::SendToBackground();
    engine.Step();
    static_cast<SilentWindow&>(engine.GetWindow()).Report({.kind = WindowEvent::Kind::Shown});
    engine.Step();
  }
}

TEST_F(AudioManagerTest, OfTwoQuickRequestsOnlyTheNewerStays) {
  struct Case {
    Id older;
    float olderWait, newerWait;  // how long the clips take to load
  };
  auto music = audio->GlobalMusicPlayer();
  auto isHeard = [](const Ref<SoundSource>& source) { return source->IsPlaying(); };
  for (const Case& each : {Case{Id::WIN_MUSIC, 0.2f, 0.1f}, Case{Id::WIN_MUSIC, 0.1f, 0.2f},
                           Case{Id::MAP_MUSIC, 0.1f, 0.1f}}) {
    SCOPED_TRACE(Format("{0} after {1}", each.older, each.olderWait));
    music->StopMusic();
    music->Play(each.older, true, false, each.olderWait);
    music->PlayMapMusic(each.newerWait);
    engine.StepSeconds(1.2);
    EXPECT_TRUE(music->IsMusicPlaying(Id::MAP_MUSIC));
    EXPECT_EQ(std::ranges::count_if(World::FindAll<SoundSource>(), isHeard), 1);
  }
}

TEST_F(AudioManagerTest, StoppingAllSoundsLeavesTheMixerOnItsWayBack) {
  audio->FadeOutSfxMixer(0, 0);
  audio->FadeInSfxMixer(0, 0.5f);
  audio->StopAllSounds();
  engine.StepSeconds(0.6);
  EXPECT_EQ(Mixer::Gain("Effects"), 1);
}

}  // namespace
