#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Shop/BundleContents.h"
#include "Scripts/Store/Shop/PriceStrikethrough.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"

REGISTER(SaleItemComponent)

void SaleItemComponent::Init(const StoreItem& storeItem, StorePopupEventHandler* eventHandler,
                             Offer offer) {
  _storeItem = storeItem;
  _offer = std::move(offer);
  _autoTriggerTransition = _offer.marksPurchase;
  _siblingIndex = Object()->Index();
  SetLocked(_offer.isLocked);
  std::string context = _offer.context.empty() ? _offer.salesId : _offer.context;
  if (_storeItem.HasTag(ItemTag::IAPBUNDLE)) {
    const StoreProduct* product = StoreItemComponent::Offer(_storeItem, context, eventHandler);
    if (!product) return;
    ShowPrice(*product, SalePercentage());
  } else {
    ComponentController::Init();
    _popupEventHandler = eventHandler;
    _context = context;
    int coins = _storeItem.GetBundleCurrencyCost(Constants::HardCurrencyId, true);
    if (_priceText) _priceText->SetText("<sprite=coin> " + ToText(coins));
    Ref<Button> buy = _priceText ? _priceText->Object()->GetAbove<Button>() : nullptr;
    auto popup = Object()->GetAbove<SelfOpened>();
    if (popup && buy) popup->HoldBack(buy->Object());
  }
  ShowContents();
  ShowGreenButton();
  if (_saleText) _saleText->SetText(Localize("Msg_Sale_Off", SalePercentage()));
  if (_offer.isPurchased) SetSaleItemState(StoreItemState::Purchased);
}

int SaleItemComponent::SalePercentage() const {
  const auto& percentages = ExperimentManager::Instance().BundleSalesPercentage();
  auto own = percentages.find(_storeItem.Id);
  return own == percentages.end() ? _salesPercentage : own->second;
}

void SaleItemComponent::ShowPrice(const StoreProduct& product, int percent) {
  if (!_strikethrough) return;
  PriceStrikethrough::Pace pace = PriceStrikethrough::CellPace;
  pace.countSteps = _strikeTweenTime * pace.countSteps;
  bool isStruck = !_offer.isPurchased && pace.countSteps >= 1;
  _strikethrough->Init(&product, isStruck ? percent : 0, pace);
}

void SaleItemComponent::ShowContents() {
  BundleContents contents(_storeItem.Reward);
  if (_coinRewardAmount) {
    _coinRewardAmount->SetText(ToText(contents.coins));
    _coinRewardAmount->Object()->Parent()->SetActive(contents.coins >
                                                     0);  // with the coin's picture
  }
  if (!_offer.showsContents) return;
  RewardMap shown;
  for (const auto& [itemId, amount] : contents.items) {
    if (!PropUtils::IsItemProp(itemId)) shown[itemId] = amount;
  }
  if (_itemsAddon)
    _itemsAddon->Init(shown, true);
  else if (_bundleItemsAddon)
    _bundleItemsAddon->Init(shown, false, false);
}

void SaleItemComponent::ShowGreenButton() {
  auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(_offer.salesId);
  if (!_greenFace || !sale || !sale->ShowGreenButtonVariant) return;
  _greenFace->SetActive(true);
  if (_priceText) _priceText->SetStyle("buttonSale");
}

void SaleItemComponent::SetLocked(bool locked) {
  _offer.isLocked = locked;
  if (_padlock) _padlock->SetActive(locked);
}

void SaleItemComponent::SetSaleItemState(StoreItemState state) {
  if (_animator) _animator->SetTrigger(ToText(state));
}

// Buying.

void SaleItemComponent::PurchaseSalesItem() {
  if (isIAPitem())
    OnPurchase();
  else
    BuyForCoins();
}

void SaleItemComponent::BuyForCoins() {
  if (!GameManager::IsGameOffline() && !EconomyManager::Instance().CanAffordBundle(_storeItem.Id)) {
    OnNothingSold();
    return StorePopupController::Open("lowfunds_sale", nullptr);
  }
  EconomyManager::Instance().PurchaseBundle(
      _storeItem.Id,
      [this] {
        _popupEventHandler.HearOfPurchase();
        if (_offer.marksPurchase) MarkSalePurchaseComplete();
      },
      [this] { OnNothingSold(); });
}

void SaleItemComponent::OnNothingSold() { _popupEventHandler.HearOfCancel(); }

/// Called even if the popup is gone, so that what was paid does not stay on offer.
void SaleItemComponent::OnPurchaseSuccess() {
  StoreItemComponent::OnPurchaseSuccess();
  if (_offer.marksPurchase) MarkSalePurchaseComplete();
}

void SaleItemComponent::MarkSalePurchaseComplete() {
  _offer.isPurchased = true;
  SetSaleItemState(StoreItemState::Transition);
  if (_strikethrough) _strikethrough->HideBasePrice();
  if (!_offer.salesId.empty())
    EconomyManager::Instance().SalesManager().CompletePurchase(_offer.salesId, _storeItem.Id);
}

void SaleItemComponent::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == ToText(StoreItemState::Transition)) Object()->MoveToFront();
}
void SaleItemComponent::StateBehaviorOnExit(const std::string& state, Animator&) {
  if (state == ToText(StoreItemState::Transition)) Object()->SetIndex(_siblingIndex);
}
