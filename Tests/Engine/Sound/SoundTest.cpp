#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Chance.h"
#include "Engine/Sound/Ensemble.h"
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

Asset<SoundClip> ClipOfTakes(int count, bool climbs) {
  auto clip = std::make_shared<SoundClip>();
  clip->name = climbs ? "stairs" : "drops";
  clip->takes.assign(static_cast<std::size_t>(count), {.length = 1});
  clip->climbs = climbs;
  return Asset<SoundClip>(std::shared_ptr<const SoundClip>(clip));
}

/// Gives an Ogg file's stream another number. Recordings in one file need different ones.
std::string Renumbered(std::string file, char number) {
  constexpr std::size_t SerialAt = 14;
  for (std::size_t page = file.find("OggS"); page != file.npos; page = file.find("OggS", page + 1))
    file[page + SerialAt] = number;
  return SealedOgg(file);
}

/// The sound device cannot count billions of samples a second.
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

TEST(SoundTest, RecordingsInARowAreTakesOfOneClip) {
  TestEngine engine;
  const std::string file = Files::Read(Files::Packaged("Tests/Engine/Sound/Tenth.ogg")).value();
  ContentFiles::Add("test", {{"Sounds/two.ogg", Renumbered(file, 1) + Renumbered(file, 2)}});
  auto clip = Assets::Get<SoundClip>("two");
  ASSERT_TRUE(clip);
  ASSERT_EQ(clip->takes.size(), 2);
  EXPECT_NEAR(clip->takes[1].length, 0.1f, 0.001f);
}

TEST(SoundTest, NoTakeComesTwiceInARow) {
  TestEngine engine;
  const std::int64_t draws = Chance::Draws();
  auto source = SceneObject::Make("bell")->Add<SoundSource>();
  auto playAfter = [&](double seconds) {
    engine.StepSeconds(seconds);
    source->Play();
    return source->Where().take;
  };
  source->SetClip(ClipOfTakes(3, false));
  for (int i = 0, last = -1; i < 30; ++i) {
    int take = playAfter(0.1);
    EXPECT_NE(take, std::exchange(last, take));
  }
  EXPECT_EQ(Chance::Draws(), draws);  // seeds of boards come from `Chance`

  source->SetClip(ClipOfTakes(5, true));
  for (int expected : {0, 1, 2, 3, 4, 3, 2, 1, 2}) EXPECT_EQ(playAfter(0.5), expected);
  for (int expected : {1, 0}) EXPECT_EQ(playAfter(2.5), expected);
}

TEST(SoundTest, ManyEqualSoundsAreHardlyLouderThanTwo) {
  TestEngine engine;
  const Asset<SoundClip> clip = SecondOfSilence();
  for (int i = 0; i < 8; ++i) {
    auto source = SceneObject::Make("bomb")->Add<SoundSource>();
    source->SetClip(clip);
    source->Play();
  }
  float share = Ensemble::Share(*clip.Get());
  EXPECT_LE(8 * share * share, 2.1f);
  engine.StepSeconds(1.1);
  EXPECT_EQ(Ensemble::Share(*clip.Get()), 1);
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
