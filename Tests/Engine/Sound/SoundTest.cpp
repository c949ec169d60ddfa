#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Storage/Files.h"
#include "Tests/Engine/Sound/SealedOgg.h"
#include "Tests/Engine/TestEngine.h"

namespace {

Asset<SoundClip> SecondOfSilence() {
  auto clip = std::make_shared<SoundClip>();
  clip->length = 1;
  return Asset<SoundClip>(std::shared_ptr<const SoundClip>(clip));
}

/// A second of billions of samples is more than the sound device can count.
TEST(SoundTest, TakesOnlySoundsOfUsualKinds) {
  constexpr std::size_t ChannelsAt = 39, RateAt = 40;
  struct Case {
    const char* rate;  // four bytes, the lowest first
    char channels;
    bool isSound;
  };
  const std::string file = Files::Read(Files::Packaged("Tests/Engine/Sound/Tenth.ogg")).value();
  ASSERT_EQ(file.substr(29, 6), "vorbis");
  for (const Case& each : {Case{"\x40\x1F\0\0", 1, true}, Case{"\0\0\0\x40", 1, false}}) {
    TestEngine engine;
    std::string changed = file;
    changed.replace(RateAt, 4, each.rate, 4);
    changed[ChannelsAt] = each.channels;
    ContentFiles::Add("test", {{"Sounds/odd.ogg", SealedOgg(changed)}});
    auto clip = Assets::Get<SoundClip>("odd");
    EXPECT_EQ(clip != nullptr, each.isSound);
    if (clip) EXPECT_NEAR(clip->length, 0.1f, 0.001f);
  }
}

TEST(SoundTest, ASourceThatWaitsCountsAsPlaying) {
  TestEngine engine;
  auto source = SceneObject::Make("bell")->Add<SoundSource>();
  source->SetClip(SecondOfSilence());
  source->Play(0.5f);
  engine.StepSeconds(0.4);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_EQ(source->Time(), 0);
  engine.StepSeconds(0.6);
  EXPECT_NEAR(source->Time(), 0.5f, 0.03f);
  source->Pause();
  Mixer::PauseAll(true);
  Mixer::PauseAll(false);
  engine.StepSeconds(1);
  EXPECT_FALSE(source->IsPlaying());
  source->Resume();
  EXPECT_TRUE(source->IsPlaying());
  engine.StepSeconds(0.6);
  EXPECT_FALSE(source->IsPlaying());
}

TEST(SoundTest, SnapshotsMoveVolumes) {
  TestEngine engine;
  Mixer::MoveTo("QuietMusic", 1);
  engine.StepSeconds(0.5);
  EXPECT_NEAR(Mixer::Volume("Music"), -6, 0.3f);
  engine.StepSeconds(0.6);
  EXPECT_EQ(Mixer::Volume("Music"), -12);
  Mixer::SetVolume("Music", Mixer::Silence);
  EXPECT_EQ(Mixer::Gain("Music"), 0);
}

}  // namespace
