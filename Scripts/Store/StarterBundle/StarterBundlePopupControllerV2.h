#pragma once

#include "Scripts/Store/Shop/ProductSeller.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Framework/PopupController.h"

class BundleItemsAddon;
class Image;
class OfferCountdown;
class PriceStrikethrough;
class Rectangle;
class Text;
struct StoreItem;

class StarterBundlePopupControllerV2 : public PopupController, public ProductSeller {
  FIELDS(PopupController, _countdown, _priceStrikethrough, _saleText, _titleText, _currencyText,
         _currencyIcon, _itemsAddon, _bundleIcon, displayedCharacters)
  METHODS(OnPurchase, OnCloseButton)

 public:
  INNER_ENUM(DisplayedCharacterName, Diz, Scoops, Buzz, Kit, Vez, RedPanda, Mailman)
  using Bundle = StarterBundleV2Manager::Bundle;

  /// Closes at once if the offer is over, or the platform does not sell it.
  void Init(const Bundle& bundle);
  void OnPurchase();
  void OnCloseButton();
  void OnPurchaseSuccess() override;

 protected:
  void HandleBackSoftButton() override;

 private:
  void OnLatePurchase(const LatePurchaseEvent& event);
  void ShowCharacter();

  Ref<OfferCountdown> _countdown;
  Ref<PriceStrikethrough> _priceStrikethrough;
  Ref<Text> _saleText, _titleText, _currencyText;
  Ref<Rectangle> _currencyIcon;
  Ref<BundleItemsAddon> _itemsAddon;
  Ref<Image> _bundleIcon;
  std::vector<Ref<SceneObject>> displayedCharacters;  // in the order of `DisplayedCharacterName`

  Bundle _bundle;
  std::string _productId;
};
