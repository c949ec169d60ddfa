#include "Scripts/Store/Shop/StoreBundleComponent.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Store/Purchases/StoreProduct.h"
#include "Scripts/Store/Shop/BundleContents.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/UI/Items/BundleItemComponent.h"

REGISTER(StoreBundleComponent)

namespace {

/// Bundles that the store highlights.
struct SpecialTreatment {
  const char* bundleId;
  const char* stickerKey;  // null for a golden bundle
};
constexpr SpecialTreatment SpecialTreatments[] = {
    {"REWARD_PACK_699", "Msg_Store_Most_Popular"},
    {"REWARD_PACK_D", "Msg_Store_Best_Value"},
    {"REWARD_PACK_A", nullptr},
};

void Show(const Ref<SceneObject>& part, bool shown = true) {
  if (part) part->SetActive(shown);
}

}  // namespace

void StoreBundleComponent::Init(const StoreItem& storeItem, const std::string& context,
                                StorePopupEventHandler* eventHandler) {
  Init(storeItem, context, eventHandler, {.TitleKey = storeItem.Id, .ImageId = storeItem.Id});
}

void StoreBundleComponent::Init(const StoreItem& storeItem, const std::string& context,
                                StorePopupEventHandler* eventHandler, TimedOffer offer) {
  const StoreProduct* product = Offer(storeItem, context, eventHandler);
  if (!product) return;
  _offer = std::move(offer);
  ShowTitle(_offer.TitleKey, *product);
  ShowImage(_offer.ImageId);
  ShowContents(storeItem);
  ShowDiscount(_offer.Discount);
  ShowSpecialTreatment(storeItem);
  CountDown();
}

void StoreBundleComponent::ShowContents(const StoreItem& storeItem) {
  BundleContents contents(storeItem.Reward);
  if (_bundleItems.empty()) return;
  _bundleItems.front()->Init(Constants::HardCurrencyId, contents.coins, true);
  std::size_t needed = contents.items.size() + 1;
  if (needed > _bundleItems.size()) {
    DebugLog::LogError(Format("UI component only supports {0} rewards, bundle {1} has {2}.",
                              _bundleItems.size(), storeItem.Id, needed));
    needed = 1;
  }
  for (std::size_t slot = 1; slot < _bundleItems.size(); ++slot) {
    Show(_bundleItems[slot]->Object(), slot < needed);
    if (slot >= needed) continue;
    const auto& [itemId, amount] = contents.items.begin()[slot - 1];
    _bundleItems[slot]->Init(itemId, amount, true);
  }
}

void StoreBundleComponent::ShowDiscount(int percent) {
  Show(_saleRoot, percent > 0);
  if (_saleText) _saleText->SetText(Localize("Msg_Sale_Off", percent));
}

void StoreBundleComponent::CountDown() {
  if (!_countdown) return;
  Show(_countdown->Object(), static_cast<bool>(_offer.TimeLeft));
  if (!_offer.TimeLeft) return;
  _countdown->Init({.TimeLeft = _offer.TimeLeft, .IsOn = _offer.IsOn, .OnEnded = Bind([this] {
                                                                        Object()->Destroy();
                                                                      })});
}

void StoreBundleComponent::ShowSpecialTreatment(const StoreItem& storeItem) {
  auto own = std::ranges::find(SpecialTreatments, storeItem.Id, &SpecialTreatment::bundleId);
  bool isSpecial = own != std::end(SpecialTreatments);
  bool isGolden = isSpecial && !own->stickerKey, hasSticker = isSpecial && own->stickerKey;
  Show(_iconSale, hasSticker);
  if (hasSticker && _iconSaleText) _iconSaleText->SetTerm(own->stickerKey);
  for (const Ref<SceneObject>& part : {_borderGold, _bannerGold, _buttonBuyGold})
    Show(part, isGolden);
  Show(_buttonBuy, !isGolden);
  if (_titleText) Show(_titleText->Object(), !isGolden);
  if (!isGolden) return;
  if (_bannerGoldTitle && _titleText) _bannerGoldTitle->SetText(_titleText->GetText());
  if (_buttonBuyGoldText && _priceText) _buttonBuyGoldText->SetText(_priceText->GetText());
}

void StoreBundleComponent::OnPurchaseSuccess() {
  StoreItemComponent::OnPurchaseSuccess();
  if (_offer.OnPurchased) _offer.OnPurchased();
}
