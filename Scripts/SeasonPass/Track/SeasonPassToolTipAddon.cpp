#include "Scripts/SeasonPass/Track/SeasonPassToolTipAddon.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"

REGISTER(SeasonPassToolTipAddon)

void SeasonPassToolTipAddon::Init(const std::string& text, const std::vector<RewardMap>& options) {
  _toolTipText->SetText(text);
  _itemDisplay->Object()->SetActive(!options.empty());
  if (options.empty()) return;
  _itemDisplay->Init(options.front(), false, true);
  if (options.size() > 1) StartRoutine(&SeasonPassToolTipAddon::TooltipSwitching, options);
}

Task<> SeasonPassToolTipAddon::TooltipSwitching(std::vector<RewardMap> options) {
  for (std::size_t next = 0;; next = (next + 1) % options.size()) {
    _itemDisplay->Init(options[next], false, true);
    co_await _itemAnimator->PlayToEnd("Item_Transitions");
  }
}
