#include "Engine/Drawing/Particles.h"

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class ParticlesTest : public testing::Test {
 protected:
  Ref<Particles> Add(const ParticleData& data) {
    auto particles = SceneObject::Make("Effect")->Add<Particles>();
    particles->SetEffect(std::make_shared<const ParticleData>(data));
    particles->Play();
    return particles;
  }

  static std::vector<std::pair<float, float>> Places(Particles& particles) {
    DrawList list;
    Painter painter(list, {});
    particles.Draw(painter);
    std::vector<std::pair<float, float>> places;
    for (const Vertex& corner : list.Vertices()) places.emplace_back(corner.x, corner.y);
    return places;
  }

  TestEngine _engine;
};

TEST_F(ParticlesTest, BurstsAndStreamsComeInTimeAndDieOut) {
  auto particles = Add({.length = 0.5f,
                        .rate = 20,
                        .bursts = {{0, 5}, {0.3f, 7}, {0.9f, 100}},
                        .life = {0.2f, 0.2f}});
  _engine.Step();
  EXPECT_EQ(particles->Count(), 5);
  _engine.StepSeconds(0.25);
  EXPECT_EQ(particles->Count(), 4) << "only the stream: 20 a second, 0.2 s each";
  _engine.StepSeconds(0.1);
  EXPECT_EQ(particles->Count(), 11);
  _engine.StepSeconds(0.2);
  EXPECT_FALSE(particles->IsPlaying());
  EXPECT_TRUE(particles->IsAlive());
  _engine.StepSeconds(0.2);
  EXPECT_FALSE(particles->IsAlive());
}

TEST_F(ParticlesTest, AFileSaysOnlyWhatDiffersFromTheOneItExtends) {
  ContentFiles::Add(
      "test", {{"Effects/Rain.json", R"({"rate": 9, "gravity": 4, "sprites": ["a", "b"]})"},
               {"Effects/Snow.json", R"({"extends": "Rain", "gravity": 1, "sprites": ["c"]})"}});
  auto snow = Assets::Get<ParticleData>("Snow");
  EXPECT_EQ(snow->rate, 9);
  EXPECT_EQ(snow->gravity, 1);
  EXPECT_EQ(snow->sprites.size(), 1u);
}

TEST_F(ParticlesTest, ALoopRepeatsItsBurstsUntilItIsStopped) {
  auto particles = Add({.length = 0.1f, .loop = true, .bursts = {{0.05f, 1}}, .life = {9, 9}});
  _engine.StepSeconds(1);
  EXPECT_EQ(particles->Count(), 10);
  particles->Stop();
  _engine.StepSeconds(1);
  EXPECT_EQ(particles->Count(), 10);
  particles->Object()->SetActive(false);
  EXPECT_FALSE(particles->IsAlive()) << "a hidden effect is over, for pools give it out again";
}

TEST_F(ParticlesTest, EffectsOfOneSeedLookTheSame) {
  ParticleData data{.bursts = {{0, 20}}, .speed = {1, 5}, .size = {0.1f, 1}, .seed = 7};
  auto first = Add(data), second = Add(data);
  data.seed = 0;
  auto other = Add(data);
  _engine.StepSeconds(0.3);
  EXPECT_EQ(Places(*first), Places(*second));
  EXPECT_NE(Places(*first), Places(*other));
}

TEST_F(ParticlesTest, WhatIsBornStaysInTheWorldOrFollowsItsObject) {
  ParticleData data{.bursts = {{0, 1}}, .speed = {0, 0}, .size = {2, 2}, .angle = {0, 0}};
  auto stays = Add(data);
  data.staysInWorld = false;
  auto follows = Add(data);
  _engine.Step();
  for (const auto& particles : {stays, follows}) {
    particles->Object()->SetPosition({5, 0});
    particles->Object()->SetLocalScale({2, 2, 1});
  }
  EXPECT_EQ(Places(*stays)[0], std::pair(-1.f, -1.f));
  EXPECT_EQ(Places(*follows)[0], std::pair(3.f, -2.f));
}

}  // namespace
