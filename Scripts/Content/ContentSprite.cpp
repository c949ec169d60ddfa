#include "Scripts/Content/ContentSprite.h"

#include "Engine/Core/Reset.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/Content/ContentManager.h"

namespace {

Owner<ContentManager> packagedContent;
const Reset resetPackagedContent([] { packagedContent.Reset(); });

/// For the board and the gallery, which can run without `GameManager`.
const ContentManager& PackagedContent() {
  if (!packagedContent) {
    packagedContent = Make<ContentManager>();
    packagedContent->LoadFromResources("SharedElements", false);
  }
  return *packagedContent;
}

}  // namespace

Asset<Sprite> ContentSprite(const std::string& contentId) {
  Ref<ContentManager> content = ContentManager::Instance();
  return (content ? *content : PackagedContent()).FindSprite(contentId);
}

Asset<Sprite> WithoutRoom(const Asset<Sprite>& picture) {
  if (!picture || !picture.Get()) return picture;
  auto icon = std::make_shared<Sprite>(*picture.Get());
  icon->size = {icon->size.x * icon->trimmed.width, icon->size.y * icon->trimmed.height};
  icon->trimmed = {0, 0, 1, 1};
  return Asset<Sprite>(std::shared_ptr<const Sprite>(std::move(icon)));
}
