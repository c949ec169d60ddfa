#include "Scripts/Content/ContentManager.h"

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentSprite.h"

Ref<ContentManager> ContentManager::Instance() {
  return GameManager::Exists() ? &GameManager::Instance()->ContentManager() : nullptr;
}

void ContentManager::GetSprite(const std::function<void(Asset<Sprite>)>& callback,
                               const std::string& itemId) {
  callback(ContentSprite(itemId));
}
