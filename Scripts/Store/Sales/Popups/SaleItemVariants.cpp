// The cells of sales with two bundles and with one.

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Store/Purchases/StoreProduct.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/Store/Shop/PriceStrikethrough.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"

REGISTER(SaleItemComponentUnflippable)
REGISTER(SaleItemComponentDecoration)

void SaleItemComponentUnflippable::Init(const StoreItem& storeItem,
                                        StorePopupEventHandler* eventHandler, Offer offer) {
  SaleItemComponent::Init(storeItem, eventHandler, std::move(offer));
  if (_greenButton) _greenButton->SetActive(true);
  if (_ribbonButton) _ribbonButton->SetActive(false);
  if (IsPurchased()) ShowPurchased();
}

void SaleItemComponentUnflippable::ShowPurchased() {
  if (_priceText) {
    _priceText->SetText(LanguageManager::GetLocalizedText("Purchased"));
    _priceText->SetStyle("buttonGrey");
  }
  for (const Ref<SceneObject>& button : {_greenButton, _ribbonButton}) {
    if (!button) continue;
    for (const Ref<Image>& image : button->GetAllBelow<Image>(true))
      image->SetMaterial(grayImageMaterial.Get());
  }
}

void SaleItemComponentUnflippable::StateBehaviorOnEnter(const std::string& state,
                                                        Animator& animator) {
  if (state == ToText(StoreItemState::Transition))
    ShowPurchased();
  else
    SaleItemComponent::StateBehaviorOnEnter(state, animator);
}

void SaleItemComponentDecoration::ShowPrice(const StoreProduct& product, int) {
  if (_priceText)
    _priceText->SetText(LanguageManager::GetLocalizedText("Btn_Buy") + " " + product.Price);
}
