#include <cmath>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Sound/Mixer.h"

/// Moves the mixer to a snapshot, and shows how loud a group is on the way there.
class SnapshotShow : public Component {
  FIELDS(Component, _group, _seconds, _meter, _decibels)
  METHODS(MoveTo)

 public:
  void MoveTo(std::string snapshot) { Mixer::MoveTo(snapshot, _seconds); }

 protected:
  void Tick() override {
    _meter->SetValue(Mixer::Gain(_group), false);
    _decibels->SetText(Format("{0} dB", std::lround(Mixer::Volume(_group))));
  }

 private:
  std::string _group;
  float _seconds = 1;
  Ref<Slider> _meter;
  Ref<Text> _decibels;
};
REGISTER(SnapshotShow)
