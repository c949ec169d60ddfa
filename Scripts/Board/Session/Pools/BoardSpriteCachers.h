#pragma once

// Tables of pictures that the templates of pieces carry, and from which these choose their look.

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// For each colour, one picture for each renderer.
struct BoardColorSpriteCacher {
  struct ColorEntry {
    BoardPieceColor Color = BoardPieceColor::RandomColor;
    std::vector<Asset<Sprite>> Sprites;
    RECORD(Color, Sprites)
  };

  /// A renderer for which there is no picture keeps its own, after an error line.
  void UpdateSpriteRenderers(BoardPieceColor color) const;
  /// None when there is none.
  Asset<Sprite> GetSprite(BoardPieceColor color, int index) const;

  std::vector<Ref<SpriteRenderer>> _renderers;
  std::vector<ColorEntry> _colorEntries;
  RECORD(_renderers, _colorEntries)
};

/// For each layer from 1 on, one picture for each renderer.
struct BoardLayerSpriteCacher {
  struct LayerEntry {
    std::vector<Asset<Sprite>> Sprites;
    RECORD(Sprites)
  };

  /// A layer without an entry changes nothing.
  void UpdateLayerSprite(int layer) const;

  std::vector<Ref<SpriteRenderer>> _renderers;
  std::vector<LayerEntry> _layerEntries;
  RECORD(_renderers, _layerEntries)
};

/// Pictures by content id.
struct BoardSpriteMap {
  struct SpriteEntry {
    std::string ContentID;
    Asset<::Sprite> Sprite;
    RECORD(ContentID, Sprite)
  };

  /// That of the last entry for this id; none when there is none.
  Asset<Sprite> GetSprite(const std::string& contentID) const;

  std::vector<SpriteEntry> _entries;
  RECORD(_entries)
};
