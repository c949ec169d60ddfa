#pragma once

// Tables of pictures in the templates of pieces, which choose their look from them.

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

  /// A renderer without a picture keeps its own, with an error in the log.
  void UpdateSpriteRenderers(BoardPieceColor color) const;
  /// None if there is no picture.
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

  /// The last entry's picture for this id. None if there is no entry.
  Asset<Sprite> GetSprite(const std::string& contentID) const;

  std::vector<SpriteEntry> _entries;
  RECORD(_entries)
};
