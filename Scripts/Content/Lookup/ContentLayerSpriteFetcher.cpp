#include "Scripts/Content/Lookup/ContentLayerSpriteFetcher.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentSprite.h"

ContentLayerSpriteFetcher::ContentLayerSpriteFetcher(Ref<SpriteRenderer> renderer,
                                                     std::string contentID, int layers)
    : Renderer(std::move(renderer)), ContentID(std::move(contentID)) {
  bool isComplete = true;
  for (int layer = 1; layer <= layers; ++layer) {
    const std::string id = Format("{0}_{1}", ContentID, layer);
    if (_layerSprites.emplace_back(ContentSprite(id))) continue;
    DebugLog::LogError("Could not find content " + id);
    isComplete = false;
  }
  if (isComplete) SetSprite(layers);
}

void ContentLayerSpriteFetcher::SetSprite(int layer) {
  if (!Renderer || layer < 1 || layer > std::ssize(_layerSprites)) return;
  if (const Asset<Sprite>& sprite = _layerSprites[layer - 1]) Renderer->SetSprite(sprite);
}
