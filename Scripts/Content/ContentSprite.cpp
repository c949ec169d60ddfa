#include "Scripts/Content/ContentSprite.h"

#include "Engine/Data/Value.h"
#include "Engine/Drawing/Sprite.h"

Asset<Sprite> ContentSprite(const std::string& contentId) {
  if (Assets::Has<Sprite>(contentId)) return Asset<Sprite>(contentId);
  auto aliases = Assets::Get<Value>("SpriteAliases");
  return aliases ? Asset<Sprite>((*aliases)[contentId].ToText()) : Asset<Sprite>();
}
