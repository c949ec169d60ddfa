#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Sound/Mixer.h"

/// Sets how loud a group of sounds is, from 0 to 1.
class VolumeKnob : public Component {
  FIELDS(Component, _group)
  METHODS(Turn)

 public:
  void Turn(float share) {
    Mixer::SetVolume(_group, share > 0 ? 20 * std::log10(share) : Mixer::Silence);
  }

 private:
  std::string _group;
};
REGISTER(VolumeKnob)
