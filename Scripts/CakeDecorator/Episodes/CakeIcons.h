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

  /// Logs an error and returns none if it is missing. `cakeIndex` begins at 1 in regular episodes.
  Asset<Sprite> GetSelectionIcon(int cakeIndex, int layerIndex, int choiceIndex) const;
};

/// The icons of the whole cakes of one episode.
struct CakeDecoratorIconsConfig {
  std::vector<Asset<Sprite>> trackerSmallIcons, trackerBigIcons;
  RECORD(trackerSmallIcons, trackerBigIcons)

  Asset<Sprite> GetIcon(int cakeIndex, bool bigIcon) const;
};
