#include "Scripts/Content/MapIcon.h"

#include "Engine/Drawing/Sprite.h"

Asset<Sprite> MapIcon(const Asset<Sprite>& picture) {
  if (!picture || !picture.Get()) return picture;
  auto icon = std::make_shared<Sprite>(*picture.Get());
  icon->size = {icon->size.x * icon->trimmed.width, icon->size.y * icon->trimmed.height};
  icon->trimmed = {0, 0, 1, 1};
  return Asset<Sprite>(std::shared_ptr<const Sprite>(std::move(icon)));
}
