#include "Engine/Sound/Mixer.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string>

#include "Engine/App/Engine.h"
#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Time/Clock.h"

namespace {

struct Fader {
  float volume = 0;
  float from = 0, to = 0;
  double start = 0, end = 0;  // of its move; equal if there is none
};

struct Desk {
  std::map<std::string, Fader, std::less<>> faders;
  std::map<std::string, std::map<std::string, float>, std::less<>> snapshots;
  bool read = false, isPaused = false;
};
Desk desk;
const Reset resetMixer([] { desk = Desk(); });

Desk& Read() {
  if (std::exchange(desk.read, true)) return desk;
  auto file = ContentFiles::Read("Data", "Mixer");
  Value data = file ? file->ParseJson() : Value();
  for (const auto& [group, volume] : data["groups"].Entries())
    desk.faders[group].volume = volume.ToFloat();
  for (const auto& [name, volumes] : data["snapshots"].Entries()) {
    for (const auto& [group, volume] : volumes.Entries())
      desk.snapshots[name][group] = volume.ToFloat();
  }
  return desk;
}

}  // namespace

void Mixer::SetVolume(std::string_view group, float decibels) {
  Fader& fader = Read().faders[std::string(group)];
  fader = Fader{decibels};
}

float Mixer::Volume(std::string_view group) {
  auto found = Read().faders.find(group);
  return found == desk.faders.end() ? 0 : found->second.volume;
}

float Mixer::Gain(std::string_view group) {
  float decibels = Volume(group);
  return decibels <= Silence ? 0 : std::pow(10.0f, decibels / 20);
}

void Mixer::MoveTo(std::string_view snapshot, float seconds) {
  auto found = Read().snapshots.find(snapshot);
  if (found == desk.snapshots.end())
    return Log::Warning("The mixer has no snapshot " + std::string(snapshot));
  for (const auto& [group, volume] : found->second) {
    if (seconds <= 0) {
      SetVolume(group, volume);
      continue;
    }
    Fader& fader = desk.faders[group];
    fader = {fader.volume, fader.volume, volume, Clock::Unscaled(), Clock::Unscaled() + seconds};
  }
}

void Mixer::PauseAll(bool paused) {
  desk.isPaused = paused;
  Engine::Running()->Sound().PauseAll(paused);
}
bool Mixer::IsPaused() { return desk.isPaused; }

void Mixer::Update() {
  Engine::Running()->Sound().Update();
  for (auto& [group, fader] : desk.faders) {
    if (fader.start == fader.end) continue;
    double share = std::min(1.0, (Clock::Unscaled() - fader.start) / (fader.end - fader.start));
    fader.volume = fader.from + (fader.to - fader.from) * static_cast<float>(share);
    if (share >= 1) fader.start = fader.end = 0;
  }
}
