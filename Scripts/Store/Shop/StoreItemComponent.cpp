#include "Scripts/Store/Shop/StoreItemComponent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

REGISTER(StoreItemComponent)

void StoreItemComponent::Init(const StoreItem& item, const std::string& context,
                              StorePopupEventHandler* eventHandler) {
  const StoreProduct* product = Offer(item, context, eventHandler);
  if (!product) return;
  ShowTitle(item.Id, *product);
  ShowImage(item.Id);
  if (_quantityText) _quantityText->SetText("x" + ::ToText(item.GetBundleHardCurrencyReward()));
}

const StoreProduct* StoreItemComponent::Offer(const StoreItem& item, const std::string& context,
                                              StorePopupEventHandler* eventHandler) {
  ComponentController::Init();
  _productId = item.GetProductId();
  _context = context;
  _popupEventHandler = eventHandler;
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(_productId);
  if (!product)
    Object()->Destroy();
  else if (_priceText)
    _priceText->SetText(product->Price);
  return product;
}

void StoreItemComponent::ShowTitle(const std::string& key, const StoreProduct& product) {
  if (_titleText) _titleText->SetText(Terms::Has(key) ? Localize(key) : product.Title);
}

void StoreItemComponent::ShowImage(const std::string& contentId) {
  if (_bundleImage) _bundleImage->SetSprite(ContentSprite(contentId));
}

void StoreItemComponent::OnPurchase() { Sell(*this, _productId, _context); }

void StoreItemComponent::OnPurchaseSuccess() {
  ProductSeller::OnPurchaseSuccess();
  _popupEventHandler.HearOfPurchase();
  if (_animator && _autoTriggerTransition)
    _animator->SetTrigger(ToText(StoreItemState::Transition));
  Events::Raise(StorePurchaseSuccessEvent());
}
