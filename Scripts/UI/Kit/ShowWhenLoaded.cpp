#include "Scripts/UI/Kit/ShowWhenLoaded.h"

#include "Engine/Drawing/Sprite.h"

Task<> ShowWhenLoaded(Ref<Image> image, Asset<Sprite> picture) {
  auto loaded = co_await picture.Load();
  if (!loaded || !image) co_return;
  image->SetSprite(picture);
  image->SetEnabled(true);
}
