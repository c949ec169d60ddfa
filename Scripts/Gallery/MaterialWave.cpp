#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Time/Clock.h"

/// Moves a value of its picture's material from 0 to 1, again and again.
class MaterialWave : public Component {
  FIELDS(Component, _value, _seconds, _pause)

 protected:
  void Tick() override {
    double time = std::fmod(Clock::Now(), _seconds + _pause);
    Get<Graphic>()->OwnMaterial().SetNumber(_value,
                                            std::min(static_cast<float>(time) / _seconds, 1.f));
  }

 private:
  std::string _value = "amount";
  float _seconds = 1, _pause = 1;
};
REGISTER(MaterialWave)
