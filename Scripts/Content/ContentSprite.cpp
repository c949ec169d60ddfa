#include "Scripts/Content/ContentSprite.h"

#include "Scripts/Content/ContentManager.h"

Asset<Sprite> ContentSprite(const std::string& contentId) {
  Ref<ContentManager> content = ContentManager::Instance();
  return content ? content->FindSprite(contentId) : ContentManager::SpriteAt(contentId);
}
