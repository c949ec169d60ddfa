#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Interface/Text.h"

struct SeasonPassEventConfig;
struct Sprite;

/// The badge of one level of the season, more splendid with each tier.
class SeasonPassProgressLevelIcon : public Component {
 public:
  /// The look of a tier's badge.
  struct Tier {
    Asset<Sprite> Icon;
    float Middle = 0;  ///< the number's height above the icon's middle, as a share of the icon
    RECORD(Icon, Middle)
  };
  FIELDS(Component, _tierIcon, _levelLabel, _starIcon, _tiers)

 public:
  void Init(const SeasonPassEventConfig& season, int level);
  /// An unknown tier leaves the badge as it is.
  void Init(int level, int tierIndex);

 private:
  Ref<Image> _tierIcon;
  Ref<Text> _levelLabel;
  Ref<Image> _starIcon;  // in place of a number, before the first level
  std::vector<Tier> _tiers;
};
