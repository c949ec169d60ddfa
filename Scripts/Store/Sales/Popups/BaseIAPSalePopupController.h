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
struct LatePurchaseEvent;
struct SalesProgressData;

/// Base of the timed sales' popups, with a template for each theme. Closes at once if its sale is
/// not running.
class BaseIAPSalePopupController : public PopupController, public StorePopupEventHandler {
  FIELDS(PopupController, _headerText, _saleBundles, _bundleImages, _rewardSequenceKey,
         _rewardPreviewSequenceKey)
  METHODS(PurchaseSalesBundle)

 public:
  std::string SaleId;  ///< set before `Init`

  /// Called by the buy button of a cell.
  void PurchaseSalesBundle(int index);
  void StorePopupPurchaseCanceled() override { ForgetPurchase(); }
  void StorePopupPurchaseSucceeded() override { ClosePopup(); }

 protected:
  /// Closes the popup and returns false if the sale is not running.
  bool BeginSale();
  const BackendHolidaySalesConfig& Sale() const { return _saleConfig; }
  /// Null before the player gets the sale. Valid until the record next changes.
  SalesProgressData* Progress() const;
  bool IsPlayersSale() const { return Progress() && _saleConfig.IsPlayerEligible(); }
  void MarkIntroPlayed();

  /// The text "title_iap_easter", or with an ending "title_iap_easter_completed".
  std::string TextOf(const char* prefix, const char* ending = "") const;
  /// Fills the cells with the player's bundles, and hides the other cells.
  void ShowBundles();
  const std::vector<Ref<SaleItemComponent>>& SaleBundles() const { return _saleBundles; }
  /// Shows the theme's picture of each bundle on the first `cells`.
  void ShowPacks(std::size_t cells) const;
  bool AreAllBought() const;

  void HandleBackSoftButton() override;
  bool IsPurchasing() const { return !_lastBundlePurchased.empty(); }
  const std::string& LastBundlePurchased() const { return _lastBundlePurchased; }
  void ForgetPurchase();

  const std::string& RewardSequenceKey() const { return _rewardSequenceKey; }
  const std::string& PreviewSequenceKey() const { return _rewardPreviewSequenceKey; }
  using MakeSequence = std::function<Owner<AbstractCommand>(const Asset<Template>& sequence)>;
  /// Closes, goes to the map with the sales' decorations, and plays a sequence there. Only closes
  /// if there is no sequence `key`.
  void CloseAndPlay(const std::string& key, const MakeSequence& makeCommand);

  Ref<Text> _headerText;

 private:
  void OnLatePurchase(const LatePurchaseEvent& event) { CloseIfOutdated(); }
  void CloseIfOutdated();
  std::vector<std::string> ChooseBundles();

  std::vector<Ref<SaleItemComponent>> _saleBundles;
  std::vector<Ref<Image>> _bundleImages;  // one for each cell
  std::string _rewardSequenceKey, _rewardPreviewSequenceKey;
  BackendHolidaySalesConfig _saleConfig;
  std::string _lastBundlePurchased;  // being bought, or bought last
};
