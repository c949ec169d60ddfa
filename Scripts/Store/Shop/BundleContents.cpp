#include "Scripts/Store/Shop/BundleContents.h"

#include "Engine/Core/Format.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"

BundleContents::BundleContents(const RewardMap& reward) {
  for (const auto& [itemId, amount] : reward) {
    if (itemId == Constants::HardCurrencyId)
      coins = amount;
    else
      items[itemId] = amount;
  }
}

void BundleContents::ShowCoins(const Ref<Text>& amount, const Ref<Rectangle>& icon) const {
  constexpr float Distance = 16, DigitWidth = 14;
  std::string text = ToText(coins);
  amount->SetText(text);
  float furtherDigits = static_cast<float>(text.size()) - 1;
  icon->SetAnchoredPosition({-DigitWidth * furtherDigits - Distance, icon->AnchoredPosition().y});
}
