#pragma once

#include "Scripts/UI/Items/BundleItemComponent.h"

/// A row of items with a layout for each number of them: its first child is that for one item.
class BundleItemsAddon : public Component {
  FIELDS(Component, _hoursOnly)

 public:
  /// False, and nothing is shown, when there is no layout for so many.
  bool InitLayout(int count);
  /// `midlevel`: for an offer inside a level, where one rocket booster brings two rockets.
  void Init(const RewardMap& rewards, bool midlevel, bool assignCurrencySprite);
  void Init(const ItemMap<std::string>& itemMap);
  /// What a bundle of the catalogue gives.
  void Init(const std::string& bundleId, bool assignCurrencySprite);

 private:
  bool _hoursOnly = false;  // for unlimited lives
  std::vector<Ref<BundleItemComponent>> _bundleItems;
};
