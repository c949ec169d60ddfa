#include "Scripts/Store/StarterBundle/StarterBundlePopupControllerV2.h"

#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Shop/BundleContents.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/Store/Shop/PriceStrikethrough.h"
#include "Scripts/UI/Items/BundleItemsAddon.h"

REGISTER(StarterBundlePopupControllerV2)

namespace {

const ContentEnum<StarterBundlePopupControllerV2::DisplayedCharacterName> characters(
    "character for offers");
const ContentReferences shown("remote/starterBundlev2",
                              {{"Bundles/DisplayedCharacterName", "character for offers"},
                               {"Bundles/CoinPackIcon", "picture"},
                               {"Bundles/NoticeIcon", "picture"},
                               {"Bundles/Title", "text"}});

StarterBundleV2Manager& Offers() { return *StarterBundleV2Manager::Instance(); }

}  // namespace

void StarterBundlePopupControllerV2::Init(const Bundle& bundle) {
  _bundle = bundle;
  const StoreItem* item = EconomyManager::Instance().GetBundleInfo(bundle.PriceBundleId);
  _productId = item ? item->GetProductId() : "";
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(_productId);
  if (!Offers().IsOpen(bundle) || !product) return ClosePopup();

  Events::AddListener(this, &StarterBundlePopupControllerV2::OnLatePurchase);
  _titleText->SetTerm(bundle.Title);
  _bundleIcon->SetSprite(ContentSprite(bundle.CoinPackIcon));
  _priceStrikethrough->Init(product, bundle.Discount);
  _saleText->SetText(Localize("Msg_Sale_Off", bundle.Discount));
  ShowCharacter();
  BundleContents contents(item->Reward);
  contents.ShowCoins(_currencyText, _currencyIcon);
  _itemsAddon->Init(contents.items, false, true);
  _countdown->Init({
      .TimeLeft = [bundle] { return TimeSpan{StarterBundleExtensions::GetTimeRemaining(bundle)}; },
      .IsOn = [bundle] { return Offers().IsOpen(bundle) && !Offers().BundleExpired(bundle); },
      .IsLastChance =
          [bundle] { return Offers().IsOpen(bundle) && Offers().IsLastChanceEnabled(bundle); },
      .OnEnded = Bind([this] { ClosePopup(); }),
  });
  PopupController::Init();
}

/// The popup would sell the bundle again.
void StarterBundlePopupControllerV2::OnLatePurchase(const LatePurchaseEvent& event) {
  if (event.BundleId == _bundle.PriceBundleId) ClosePopup();
}

/// An unknown name shows the first character.
void StarterBundlePopupControllerV2::ShowCharacter() {
  auto wanted =
      static_cast<std::size_t>(ParseEnum<DisplayedCharacterName>(_bundle.DisplayedCharacterName)
                                   .value_or(DisplayedCharacterName::Diz));
  for (std::size_t i = 0; i < displayedCharacters.size(); ++i)
    displayedCharacters[i]->SetActive(i == wanted);
}

void StarterBundlePopupControllerV2::OnPurchase() {
  Sell(*this, _productId, "starter_bundle_ui", "starter_bundle");
}

void StarterBundlePopupControllerV2::OnPurchaseSuccess() {
  if (StarterBundleV2Manager::Exists()) Offers().StorePurchaseSucceeded(_bundle);
  ProductSeller::OnPurchaseSuccess();
  if (Ref(this)) ClosePopup();
}

void StarterBundlePopupControllerV2::OnCloseButton() {
  if (Offers().IsLastChanceEnabled(_bundle)) Offers().DeclineLastChance(_bundle);
  ClosePopup();
}

void StarterBundlePopupControllerV2::HandleBackSoftButton() {
  if (IsInteractable()) OnCloseButton();
}
