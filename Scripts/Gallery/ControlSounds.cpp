#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Sound/SoundSource.h"

/// Plays the sounds of controls in scenes without the game's table of sounds: the clip of that
/// name, or else a button's.
class ControlSounds : public Component {
  FIELDS(Component)

 protected:
  void OnCreated() override {
    Ref<SoundSource> source = Object()->GetOrAdd<SoundSource>();
    Control::SoundWanted().Add(Bind([source](const std::string& name) {
      if (name.empty()) return;
      source->SetClip(Asset<SoundClip>(Assets::Has<SoundClip>(name) ? name : "button"));
      source->Play();
    }));
  }
};
REGISTER(ControlSounds)
