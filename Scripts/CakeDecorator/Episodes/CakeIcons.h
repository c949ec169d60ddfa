#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Fields.h"

struct Sprite;

/// The icons of all patterns of one episode.
struct CakeDecoratorAssetsConfig {
  struct LayerSetup {
    std::vector<Asset<Sprite>> IconChoices;
    RECORD(IconChoices)
  };
  struct CakeSetup {
    std::vector<LayerSetup> Layers;
    RECORD(Layers)
  };

  std::vector<CakeSetup> _cakes;
  RECORD(_cakes)

  /// None, after an error line, for one that is not there. In regular episodes the cakes are
  /// counted from 1.
  Asset<Sprite> GetSelectionIcon(int cakeIndex, int layerIndex, int choiceIndex) const;
};

/// The icons of the whole cakes of one episode.
struct CakeDecoratorIconsConfig {
  std::vector<Asset<Sprite>> trackerSmallIcons, trackerBigIcons;
  RECORD(trackerSmallIcons, trackerBigIcons)

  Asset<Sprite> GetIcon(int cakeIndex, bool bigIcon) const;
};
