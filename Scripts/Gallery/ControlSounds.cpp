#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Sound/SoundSource.h"

/// Lets controls be heard in scenes that do without the game's table of sounds: by the names of
/// clips, or as plain buttons.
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
