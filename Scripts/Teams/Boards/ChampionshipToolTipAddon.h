#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

class ItemDisplayAddon;
class TruckComponent;

/// A rank's prize in the championship: items, and the truck that the team drives until the next
/// one.
class ChampionshipToolTipAddon : public ToolTipAddon {
  FIELDS(ToolTipAddon, _itemDisplayObject, _truckComponent, _displayAddon)

 public:
  using ToolTipAddon::Init;
  void Init(bool toolTipEnabled, const RewardMap& rewards, const std::string& preLocalizedText,
            int rank);

 private:
  Ref<SceneObject> _itemDisplayObject;  // holds the truck
  Ref<TruckComponent> _truckComponent;
  Ref<ItemDisplayAddon> _displayAddon;
};
