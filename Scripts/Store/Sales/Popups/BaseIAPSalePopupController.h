#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Scripts/Store/Sales/BackendHolidaySalesConfig.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

class AbstractCommand;
class Image;
class SaleItemComponent;
class Text;
struct SalesProgressData;

/// Base of the popups in which timed sales are shown: one template for each theme. It closes at
/// once when its sale is not on.
class BaseIAPSalePopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _headerText, _saleBundles, _bundleImages, _rewardSequenceKey,
         _rewardPreviewSequenceKey)
  METHODS(PurchaseSalesBundle)

 public:
  std::string SaleId;  ///< set before `Init`

  /// The buy button of that cell.
  void PurchaseSalesBundle(int index);
  void StorePopupPurchaseCanceled() override;
  void StorePopupPurchaseSucceeded() override { ClosePopup(); }

 protected:
  /// False, and the popup closes, when the sale is not on.
  bool BeginSale();
  const BackendHolidaySalesConfig& Sale() const { return _saleConfig; }
  /// None before the player has been given the sale. Good until the record next changes.
  SalesProgressData* Progress() const;
  bool IsPlayersSale() const { return Progress() && _saleConfig.IsPlayerEligible(); }
  void MarkIntroPlayed();

  /// "title_iap_easter", or with another ending "title_iap_easter_completed".
  std::string TextOf(const char* prefix, const char* ending = "") const;
  /// Fills the cells with the player's bundles, and hides those that are left over.
  void ShowBundles();
  const std::vector<Ref<SaleItemComponent>>& SaleBundles() const { return _saleBundles; }
  /// On the picture of the first `cells`: the theme's pack of coins, as large as the bundle is
  /// dear.
  void ShowPacks(std::size_t cells) const;
  bool AreAllBought() const;

  void HandleBackSoftButton() override;
  bool IsPurchasing() const { return !_lastBundlePurchased.empty(); }
  const std::string& LastBundlePurchased() const { return _lastBundlePurchased; }
  void ForgetPurchase() { _lastBundlePurchased.clear(); }

  const std::string& RewardSequenceKey() const { return _rewardSequenceKey; }
  const std::string& PreviewSequenceKey() const { return _rewardPreviewSequenceKey; }
  /// Closes, goes to the map on which the sales' decorations stand, and plays a sequence there.
  /// Only closes when there is none of that key.
  using MakeSequence = std::function<Owner<AbstractCommand>(const Asset<Template>& sequence)>;
  void CloseAndPlay(const std::string& key, const MakeSequence& makeCommand);

  Ref<Text> _headerText;

 private:
  std::vector<std::string> ChooseBundles();

  std::vector<Ref<SaleItemComponent>> _saleBundles;
  std::vector<Ref<Image>> _bundleImages;  // one for each cell
  std::string _rewardSequenceKey, _rewardPreviewSequenceKey;
  BackendHolidaySalesConfig _saleConfig;
  std::string _lastBundlePurchased;  // the purchase that runs, or what it has brought
};
