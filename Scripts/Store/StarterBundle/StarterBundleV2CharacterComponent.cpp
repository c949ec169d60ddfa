#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Characters/CharacterManager.h"

namespace {

/// One of the village's characters, who recommends a starter bundle.
class StarterBundleV2CharacterComponent : public Component {
  FIELDS(Component, _image, character, emote)

 protected:
  void OnStarted() override {
    _image->Object()->SetActive(false);
    CharacterManager::GetCharacterEmoteSprite(character, emote,
                                              Bind([this](Asset<Sprite> portrait) {
                                                if (!portrait) return;
                                                _image->SetSprite(portrait);
                                                _image->Object()->SetActive(true);
                                              }));
  }

 private:
  Ref<Image> _image;
  Characters character = Characters::None;
  CharacterEmote emote = CharacterEmote::Neutral;
};
REGISTER(StarterBundleV2CharacterComponent)

}  // namespace
