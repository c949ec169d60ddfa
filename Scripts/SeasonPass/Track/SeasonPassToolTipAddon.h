#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/RewardMap.h"

class BundleItemsAddon;

/// The tooltip of a prize: a text, and what the prize holds. Several possible prizes take turns.
class SeasonPassToolTipAddon : public Component {
  FIELDS(Component, _toolTipText, _itemDisplay, _itemAnimator)

 public:
  void Init(const std::string& text, const std::vector<RewardMap>& options);

 private:
  Task<> TooltipSwitching(std::vector<RewardMap> options);

  Ref<Text> _toolTipText;
  Ref<BundleItemsAddon> _itemDisplay;
  Ref<Animator> _itemAnimator;  // its state "Item_Transitions" shows one prize
};
