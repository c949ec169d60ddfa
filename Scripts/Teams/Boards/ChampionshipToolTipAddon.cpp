#include "Scripts/Teams/Boards/ChampionshipToolTipAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/Teams/Boards/TruckComponent.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"

REGISTER(ChampionshipToolTipAddon)

void ChampionshipToolTipAddon::Init(bool toolTipEnabled, const RewardMap& rewards,
                                    const std::string& preLocalizedText, int rank) {
  constexpr int LastWithTruck = 99;
  SetToolTipEnabled(toolTipEnabled);
  _displayAddon->Object()->SetActive(!rewards.empty());
  if (!rewards.empty()) _displayAddon->Init(rewards, true);
  _itemDisplayObject->SetActive(_truckComponent && rank >= 1 && rank <= LastWithTruck);
  if (_truckComponent) _truckComponent->Init({.rank = rank});
  SetToolTipText(preLocalizedText);
  ToggleTipText(!preLocalizedText.empty());
}
