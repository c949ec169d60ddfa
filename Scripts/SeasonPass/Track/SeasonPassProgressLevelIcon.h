#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Interface/Text.h"

struct SeasonPassEventConfig;
struct Sprite;

/// The badge of one level of the season, grander with each tier.
class SeasonPassProgressLevelIcon : public Component {
 public:
  /// How a tier's badge looks.
  struct Tier {
    Asset<Sprite> Icon;
    float Middle = 0;  ///< of the number, above the icon's own, as a share of its height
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
