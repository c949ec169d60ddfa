#include "Tools/look/Ear.h"

#include <algorithm>
#include <map>
#include <utility>

#include <fmt/format.h>

#include "Engine/Time/Clock.h"
#include "Scripts/UI/Framework/PassesQuietly.h"
#include "Scripts/UI/Framework/PopupController.h"

namespace {

constexpr double Ahead = 0.35, Behind = 0.5;  // seconds that a popup and its sound may lie apart

}  // namespace

/// Notes a pause as an end, and what comes after it as another beginning.
class Ear::Device : public SoundDevice {
 public:
  Device(Ear& ear, std::unique_ptr<SoundDevice> output) : _ear(ear), _output(std::move(output)) {}

  int Start(const Voice& voice) override {
    const int number = _output->Start(voice);
    _ear._beginnings.push_back(_ear._time);
    if (number) NoteStart(number, _voices[number] = voice, voice.start);
    return number;
  }
  void Change(int number, float volume, float pitch, bool loop) override {
    _output->Change(number, volume, pitch, loop);
    auto voice = _voices.find(number);
    if (voice == _voices.end() || std::exchange(voice->second.volume, volume) == volume) return;
    _ear.Note(fmt::format("volume {} {:.4f}", number, volume));
  }
  void Pause(int number, bool paused) override {
    _output->Pause(number, paused);
    paused ? NoteEnd(number) : NoteAgain(number);
  }
  void Stop(int number) override {
    if (_output->IsPlaying(number)) NoteEnd(number);
    _output->Stop(number);
    _voices.erase(number);
  }
  bool IsPlaying(int number) override { return _output->IsPlaying(number); }
  float Time(int number) override { return _output->Time(number); }
  void SetTime(int number, float seconds) override {
    _output->SetTime(number, seconds);
    NoteEnd(number);
    NoteAgain(number);
  }
  void PauseAll(bool paused) override {
    _output->PauseAll(paused);
    if (std::exchange(_isPaused, paused) == paused) return;
    for (const auto& [number, voice] : _voices) paused ? NoteEnd(number) : NoteAgain(number);
  }
  void Rest() override { _output->Rest(); }
  void Update() override {
    _ear._time += Clock::UnscaledDelta();
    _output->Update();
  }
  bool IsLost() const override { return _output->IsLost(); }
  bool IsSilent() const override { return _output->IsSilent(); }

 private:
  void NoteStart(int number, const Voice& voice, float start) {
    _ear.Note(fmt::format("play {} {} {} at {:.3f} volume {:.4f}{}", number, voice.clip->name,
                          voice.take, start, voice.volume, voice.loop ? " loop" : ""));
  }
  void NoteEnd(int number) { _ear.Note(fmt::format("end {}", number)); }
  void NoteAgain(int number) {
    auto voice = _voices.find(number);
    if (voice != _voices.end() && _output->IsPlaying(number))
      NoteStart(number, voice->second, _output->Time(number));
  }

  Ear& _ear;
  std::unique_ptr<SoundDevice> _output;
  std::map<int, Voice> _voices;
  bool _isPaused = false;
};

std::unique_ptr<SoundDevice> Ear::Before(std::unique_ptr<SoundDevice> output) {
  return std::make_unique<Device>(*this, std::move(output));
}

void Ear::Open() { Events::AddListener(this, &Ear::OnPopup); }

void Ear::Note(std::string_view line) { _notes += fmt::format("{:.3f} {}\n", _time, line); }

void Ear::OnPopup(const PopupEvent& event) {
  if (event.Type != PopupEvent::EventType::TransitionIn) return;
  const std::string popup(event.PopupController->GetClass().Name());
  Note("-- " + popup);
  if (!event.PopupController->Get<PassesQuietly>()) _entrances.push_back({popup, _time});
}

bool Ear::IsSilent(const Entrance& entrance) const {
  return std::ranges::none_of(_beginnings, [&](double beginning) {
    return beginning > entrance.time - Ahead && beginning < entrance.time + Behind;
  });
}

std::vector<std::string> Ear::TakeSilentPopups() {
  std::vector<std::string> silent;
  std::erase_if(_entrances, [&](const Entrance& entrance) {
    if (entrance.time > _time - Behind) return false;
    if (IsSilent(entrance)) silent.push_back(entrance.popup);
    return true;
  });
  return silent;
}
