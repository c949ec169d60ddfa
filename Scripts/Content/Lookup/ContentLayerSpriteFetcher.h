#pragma once

#include <string>
#include <vector>

#include "Engine/Drawing/Renderer.h"
#include "Engine/Drawing/Sprite.h"

/// The pictures of a layered object, "ID_1", "ID_2" and so on, for one renderer.
class ContentLayerSpriteFetcher {
 public:
  /// Shows the last layer, if all are there.
  ContentLayerSpriteFetcher(Ref<SpriteRenderer> renderer, std::string contentID, int layers);

  /// Layers count from 1. Keeps the shown picture if the layer has none.
  void SetSprite(int layer);

  Ref<SpriteRenderer> Renderer;
  std::string ContentID;

 private:
  std::vector<Asset<Sprite>> _layerSprites;
};
