#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/Store/Sales/SalesManager.h"

REGISTER(BaseIAPSalePopupController)

namespace {

constexpr int FirstMap = 1;

SalesManager& Manager() { return EconomyManager::Instance().SalesManager(); }

bool AreSalesOn() {
  return !GameManager::Exists() || IsFeatureOn(FeatureGates::FeatureType::IAP_SALE_EVENT);
}

}  // namespace

// The sale.

bool BaseIAPSalePopupController::BeginSale() {
  auto sale = AreSalesOn() ? Manager().GetActiveSaleConfig(SaleId) : std::nullopt;
  if (sale && sale->IsRunning() && sale->IAPStoreProductsFetched()) {
    _saleConfig = *sale;
    Events::AddListener(this, &BaseIAPSalePopupController::OnLatePurchase);
    return true;
  }
  ClosePopup();
  return false;
}

SalesProgressData* BaseIAPSalePopupController::Progress() const {
  if (!PlayerPersistenceManager::Exists()) return nullptr;
  auto& sales = PlayerRecord().ActiveSales;
  auto progress = sales.find(SaleId);
  return progress == sales.end() ? nullptr : &progress->second;
}

void BaseIAPSalePopupController::MarkIntroPlayed() {
  SalesProgressData* progress = Progress();
  if (!progress) return;
  progress->IntroPlayed = true;
  if (PlayerClockManager::TimeLeftUntil(_saleConfig.EndTime) < TimeSpan::Hours(24))
    progress->IntroPlayed24Remaining = true;
}

std::string BaseIAPSalePopupController::TextOf(const char* prefix, const char* ending) const {
  return Localize(prefix + StringExtensions::ToLower(_saleConfig.Type) + ending);
}

// The bundles.

std::vector<std::string> BaseIAPSalePopupController::ChooseBundles() {
  const std::vector<std::string>& usual = _saleConfig.AvailableBundles;
  if (usual.size() > _saleBundles.size()) {
    DebugLog::LogError(Format("Sales popup only supports {0} bundles, config has {1}",
                              _saleBundles.size(), usual.size()));
  }
  SalesProgressData& progress = *Progress();
  auto isWhole = [&] {
    return progress.SelectedSaleBundles && progress.SelectedSaleBundles->size() == usual.size();
  };
  if (!isWhole()) Manager().SetProperSelectedSalesBundles(progress, SaleId);
  if (!isWhole()) progress.SelectedSaleBundles = usual;
  return *progress.SelectedSaleBundles;
}

void BaseIAPSalePopupController::ShowBundles() {
  std::vector<std::string> bundles = ChooseBundles(), purchased = Progress()->PurchasedBundles;
  for (std::size_t i = 0; i < _saleBundles.size(); ++i) {
    const StoreItem* bundle =
        i < bundles.size() ? EconomyManager::Instance().GetBundleInfo(bundles[i]) : nullptr;
    _saleBundles[i]->Object()->SetActive(bundle);
    if (!bundle) continue;
    bool isBought = std::ranges::count(purchased, bundles[i]) > 0;
    _saleBundles[i]->Init(*bundle, this, {.salesId = SaleId, .isPurchased = isBought});
  }
}

void BaseIAPSalePopupController::ShowPacks(std::size_t cells) const {
  const std::string theme = StringExtensions::ToUpper(_saleConfig.Type) + "_";
  for (std::size_t i = 0; i < std::min({cells, _bundleImages.size(), _saleBundles.size()}); ++i) {
    if (const std::string& bundle = _saleBundles[i]->storeItem().Id; !bundle.empty())
      _bundleImages[i]->SetSprite(ContentSprite(theme + bundle));
  }
}

bool BaseIAPSalePopupController::AreAllBought() const {
  return std::ranges::all_of(_saleBundles, [](const Ref<SaleItemComponent>& cell) {
    return !cell || !cell->Object()->IsActive() || cell->IsPurchased();
  });
}

void BaseIAPSalePopupController::PurchaseSalesBundle(int index) {
  if (index < 0) return;
  if (index >= std::ssize(_saleBundles))
    return DebugLog::LogError(Format("Try to purchase invalid sale bundle index {0}", index));
  Ref<SaleItemComponent> cell = _saleBundles[index];
  if (IsPurchasing() || cell->IsPurchased()) return;
  _lastBundlePurchased = cell->storeItem().Id;
  cell->PurchaseSalesItem();
}

void BaseIAPSalePopupController::ForgetPurchase() {
  _lastBundlePurchased.clear();
  CloseIfOutdated();
}

/// A purchase that arrives late is marked in the sale, but its cell here would sell the bundle
/// again.
void BaseIAPSalePopupController::CloseIfOutdated() {
  const SalesProgressData* progress = Progress();
  if (!progress || IsPurchasing()) return;
  bool isOutdated = std::ranges::any_of(_saleBundles, [&](const Ref<SaleItemComponent>& cell) {
    return cell && !cell->IsPurchased() &&
           std::ranges::count(progress->PurchasedBundles, cell->storeItem().Id) > 0;
  });
  if (isOutdated) ClosePopup();
}

void BaseIAPSalePopupController::HandleBackSoftButton() {
  if (!IsPurchasing()) PopupController::HandleBackSoftButton();
}

// The village.

void BaseIAPSalePopupController::CloseAndPlay(const std::string& key,
                                              const MakeSequence& makeCommand) {
  if (!Assets::Has<Template>(key)) return ClosePopup();
  auto play = [makeCommand, key] {
    CommandQueue::Instance().AddCommand(makeCommand(Asset<Template>(key)), true);
  };
  ClosePopup([play] {
    if (!MapController::Exists()) return;
    if (MapController::Instance()->CurrentMapId() == FirstMap) return play();
    MapController::Instance()->LoadNewMap(FirstMap, play);
  });
}
