#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Store/Shop/ProductSeller.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class Animator;
class Image;
class Text;
struct StoreItem;
struct StoreProduct;

/// The player has bought something in a cell, and the store closes.
struct StorePurchaseSuccessEvent : GameEvent {};

/// A cell that sells one bundle for real money, at the platform's price. Removes itself if the
/// platform does not sell the bundle. Coin packs use this class itself.
class StoreItemComponent : public ComponentController, public ProductSeller {
 public:
  /// Triggers and states of the animator.
  INNER_ENUM(StoreItemState, Transition, Purchased, Hidden)
  FIELDS(ComponentController, _titleText, _bundleImage, _priceText, _quantityText, _animator,
         _autoTriggerTransition)
  METHODS(OnPurchase)

 public:
  virtual void Init(const StoreItem& item, const std::string& context,
                    StorePopupEventHandler* eventHandler);
  void OnPurchase();
  void OnPurchaseSuccess() override;

 protected:
  /// Makes the cell sell this item. If the platform does not, removes the cell and returns null.
  const StoreProduct* Offer(const StoreItem& item, const std::string& context,
                            StorePopupEventHandler* eventHandler);
  /// Shows the text of `key`, or else the platform's name of the product.
  void ShowTitle(const std::string& key, const StoreProduct& product);
  void ShowImage(const std::string& contentId);

  Ref<Text> _titleText, _priceText, _quantityText;
  Ref<Image> _bundleImage;
  Ref<Animator> _animator;
  bool _autoTriggerTransition = true;  // after a purchase

  StoreVisitor _popupEventHandler;
  std::string _productId, _context;
};
