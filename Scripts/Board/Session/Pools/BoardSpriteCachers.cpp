#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

namespace {

void Show(const std::vector<Asset<Sprite>>& sprites,
          const std::vector<Ref<SpriteRenderer>>& renderers) {
  if (sprites.size() < renderers.size())
    DebugLog::LogError(Format("[BoardSpriteCacher] {0} sprites for {1} renderers", sprites.size(),
                              renderers.size()));
  for (std::size_t i = 0; i < std::min(sprites.size(), renderers.size()); ++i) {
    if (renderers[i]) renderers[i]->SetSprite(sprites[i]);
  }
}

}  // namespace

void BoardColorSpriteCacher::UpdateSpriteRenderers(BoardPieceColor color) const {
  auto entry = std::ranges::find(_colorEntries, color, &ColorEntry::Color);
  if (entry == _colorEntries.end())
    return DebugLog::LogError("[BoardSpriteCacher] No sprites for " + ToText(color));
  Show(entry->Sprites, _renderers);
}

Asset<Sprite> BoardColorSpriteCacher::GetSprite(BoardPieceColor color, int index) const {
  auto entry = std::ranges::find(_colorEntries, color, &ColorEntry::Color);
  if (entry == _colorEntries.end() || index < 0 || index >= std::ssize(entry->Sprites)) return {};
  return entry->Sprites[index];
}

void BoardLayerSpriteCacher::UpdateLayerSprite(int layer) const {
  if (layer >= 1 && layer <= std::ssize(_layerEntries))
    Show(_layerEntries[layer - 1].Sprites, _renderers);
}

Asset<Sprite> BoardSpriteMap::GetSprite(const std::string& contentID) const {
  auto entry =
      std::ranges::find(_entries.rbegin(), _entries.rend(), contentID, &SpriteEntry::ContentID);
  return entry == _entries.rend() ? Asset<Sprite>() : entry->Sprite;
}
