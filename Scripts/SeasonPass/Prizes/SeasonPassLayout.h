#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/SeasonPass/ShownSeason.h"
#include "Scripts/UI/Items/BundleItemComponent.h"

class Animator;
class Material;
class SkeletonCharacterFallbackComponent;
struct SeasonPassThemeUpdatedEvent;

/// The content of a prize's box, in the season's theme. Each type of prize has a template, without
/// the parts that it does not need.
class SeasonPassLayout : public Component {
  FIELDS(Component, _backgrounds, _shadows, _frames, _prizeFx, _animator, _item, _itemText,
         _present, _boxReward, _premiumLivesText, _premiumProfileBorder, _chasePrize, _grayscale)
  METHODS(Grayscale)

 public:
  void RefreshUI(const ShownSeason& season, int level, bool paid);
  /// The place of the prize itself.
  Ref<Rectangle> GetPrizeItemRect() const;
  const std::vector<Ref<Image>>& GetFrame() const { return _frames; }
  void Grayscale();

 protected:
  void OnActivated() override;

 private:
  void OnThemeUpdated(const SeasonPassThemeUpdatedEvent&) {
    if (_season) RefreshUI(_season, _level, _paid);
  }
  void ShowTheme();
  void ShowItem(const RewardMap& reward);
  void ColorCount();
  void ShowPass();

  std::vector<Ref<Image>> _backgrounds, _shadows, _frames;
  std::vector<Ref<SceneObject>> _prizeFx;  // while a premium prize waits
  Ref<Animator> _animator;                 // plays while a premium prize waits
  Ref<BundleItemComponent> _item;
  Ref<Text> _itemText;    // the item's count
  Ref<Image> _present;    // for a mystery prize
  Ref<Image> _boxReward;  // for a box, with a look for each track
  Ref<Text> _premiumLivesText;
  Ref<Image> _premiumProfileBorder;
  Ref<SkeletonCharacterFallbackComponent> _chasePrize;
  Asset<Material> _grayscale;

  ShownSeason _season;
  int _level = 0;
  bool _paid = false;
};
