#include "Scripts/Content/ContentSprite.h"

#include "Engine/Core/Reset.h"
#include "Scripts/Content/ContentManager.h"

namespace {

Owner<ContentManager> packagedContent;
const Reset resetPackagedContent([] { packagedContent.Reset(); });

/// For what runs without the application root, as the board and the gallery do.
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
