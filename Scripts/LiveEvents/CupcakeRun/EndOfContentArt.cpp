#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/AtlasLoader.h"

/// Replaces a popup's pictures by those of the same names in the downloaded atlas. Without the
/// atlas, shows the fallbacks.
class EndOfContentArt : public Component {
  FIELDS(Component, _images, _fallbacks)

 protected:
  void OnCreated() override {
    Ref<AtlasLoader> atlases = AtlasLoader::Exists() ? AtlasLoader::Instance() : nullptr;
    bool isThere = atlases && atlases->CheckAtlasIsRegistered(Constants::EndOfContentAtlas);
    for (const Ref<Image>& image : _images) {
      image->Object()->SetActive(isThere);
      if (!isThere) continue;
      image->SetSprite(
          atlases->GetSpriteFromAtlas(Constants::EndOfContentAtlas, image->GetSprite().Key()));
    }
    for (const Ref<SceneObject>& fallback : _fallbacks) fallback->SetActive(!isThere);
  }

 private:
  std::vector<Ref<Image>> _images;
  std::vector<Ref<SceneObject>> _fallbacks;
};
REGISTER(EndOfContentArt)
