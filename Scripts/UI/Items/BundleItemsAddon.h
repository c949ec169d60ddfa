#pragma once

#include "Scripts/UI/Items/BundleItemComponent.h"

/// A row of items with a layout for each number of them: its first child is the layout for one
/// item.
class BundleItemsAddon : public Component {
  FIELDS(Component, _hoursOnly)

 public:
  /// Shows nothing and returns false if there is no layout for `count` items.
  bool InitLayout(int count);
  /// `midlevel` is for offers inside a level, where one rocket booster brings two rockets.
  void Init(const RewardMap& rewards, bool midlevel, bool assignCurrencySprite);
  void Init(const ItemMap<std::string>& itemMap);
  /// Shows what a bundle of the catalogue gives.
  void Init(const std::string& bundleId, bool assignCurrencySprite);

 private:
  bool _hoursOnly = false;  // for unlimited lives
  std::vector<Ref<BundleItemComponent>> _bundleItems;
};
