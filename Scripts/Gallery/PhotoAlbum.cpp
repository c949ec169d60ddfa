#include "Engine/Data/Register.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Storage/Files.h"

/// Takes a picture of the screen, stores it in the player's folder, and shows it.
class PhotoAlbum : public Component {
  FIELDS(Component, _photo)
  METHODS(Take)

 public:
  Task<> Take() {
    Bitmap picture = co_await SceneDrawing::Capture();
    Files::WriteLater("photo.png", EncodePng(picture));
    Assets::Put(typeid(Sprite), "photo", MakeSprite(picture));
    _photo->SetSprite(Asset<Sprite>("photo"));
  }

 private:
  Ref<Image> _photo;
};
REGISTER(PhotoAlbum)
