#include <gtest/gtest.h>

#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundSource.h"
#include "Tests/Engine/TestEngine.h"

namespace {

Asset<SoundClip> SecondOfSilence() {
  auto clip = std::make_shared<SoundClip>();
  clip->length = 1;
  return Asset<SoundClip>(std::shared_ptr<const SoundClip>(clip));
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
