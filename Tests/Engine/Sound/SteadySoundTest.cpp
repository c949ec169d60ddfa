#include <gtest/gtest.h>

#include "Engine/Sound/SoundDevice.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// A sound output that can be unplugged.
class Speaker : public SoundDevice {
 public:
  struct Heard {
    std::vector<Voice> voices;
    bool isPluggedIn = true;
  };
  explicit Speaker(Heard& heard) : _heard(heard) { _heard.voices.clear(); }

  int Start(const Voice& voice) override {
    _heard.voices.push_back(voice);
    return static_cast<int>(_heard.voices.size());
  }
  void Change(int, float, float, bool) override {}
  void Pause(int, bool) override {}
  void Stop(int) override {}
  bool IsPlaying(int) override { return true; }
  float Time(int) override { return 0; }
  void SetTime(int, float) override {}
  void PauseAll(bool) override {}
  bool IsLost() const override { return !_heard.isPluggedIn; }

 private:
  Heard& _heard;
};

TEST(SteadySoundTest, WhatStillPlaysIsHeardFromTheNextOutput) {
  TestEngine engine;
  Speaker::Heard heard;
  auto open = [&]() -> std::unique_ptr<SoundDevice> {
    return heard.isPluggedIn ? std::make_unique<Speaker>(heard) : nullptr;
  };
  auto device = MakeSteadySoundDevice(open(), open);
  auto wait = [&](double seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      engine.StepSeconds(0.1);
      device->Update();
    }
  };
  auto music = std::make_shared<SoundClip>(), bell = std::make_shared<SoundClip>();
  music->length = 100;
  bell->length = 1;
  int playing = device->Start({.clip = music, .loop = true});
  device->Start({.clip = bell});

  wait(2);
  heard.isPluggedIn = false;
  wait(10);
  EXPECT_TRUE(device->IsPlaying(playing));
  heard.isPluggedIn = true;
  wait(5);
  ASSERT_EQ(heard.voices.size(), 1);
  EXPECT_EQ(heard.voices[0].clip, music);
  EXPECT_NEAR(heard.voices[0].start, 14, 3);
}

}  // namespace
