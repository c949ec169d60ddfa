#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/SalesProgressData.h"
#include "Scripts/Store/Sales/BackendHolidaySalesConfig.h"

class IAPSaleNotice;
class LinkCampaigns;
class PopupController;
class SceneObject;
struct AuthEvent;
struct LatePurchaseEvent;
struct PopupOptions;
struct RecordTakenOverEvent;

/// Starts timed sales, chooses once what the player is offered, and records what they buy. The
/// economy owns it. SalesSurfacing.cpp shows sales on the map.
class SalesManager : public Counted {
 public:
  using Config = BackendHolidaySalesConfig;
  using Bundles = std::vector<std::string>;

  SalesManager();
  ~SalesManager() override;

  /// Reads the sales again from the remote configuration, for the signed-in player.
  void Init();

  /// The running and coming sales, in the order of the remote list.
  const ItemMap<Config>& HolidaySalesConfigs() const { return _configs; }
  /// All that have started. Ended ones stay until the next `Init`: check `IsRunning`.
  std::vector<Config> GetActiveSaleConfigs() const;
  std::optional<Config> GetActiveSaleConfig(const std::string& saleId) const;
  /// What the player can still buy in the sale. Empty until their bundles are selected.
  std::vector<StoreItem> GetPurchasableSaleStoreItems(const std::string& saleId) const;

  /// Selects a bundle for each slot. The dynamic sale types choose by `maxSpend`, the highest price
  /// that the player has paid.
  Bundles SelectProperBundlesForSale(int maxSpend, const Config& config) const;
  void SetProperSelectedSalesBundles(SalesProgressData& progress, const std::string& saleId) const;

  /// Gives the bundle's free extra, marks it as purchased, and raises `SalePurchaseEvent`.
  void CompletePurchase(const std::string& saleId, const std::string& bundleId);
  /// Gives what comes free with the bundle.
  void TryApplyFreeAdditionalBundle(const std::string& saleId, const std::string& bundleId);
  /// Also gives the final bonus after the last bundle.
  void MarkSaleBundlePurchased(const std::string& saleId, const std::string& bundleId);

  // Surfacing. A sale's theme is a row of Data/SaleThemes.json, found by its type.

  /// Queues the sale's popup if `IsIntroDue`.
  void TryShowSalesIntro(const std::string& saleId);
  /// Whether there is a reason to show the sale's popup now.
  static bool IsIntroDue(const Config& sale);
  static bool IsSaleAutoSurfacingLocked(const Config& config);
  void AddProperIapSalePopupCommand(const std::string& saleId);
  /// Adds the notice of the sale's theme below `parent`. The callback gets none if there should be
  /// no notice.
  void InitializeProperSalesNotice(const Ref<SceneObject>& parent, const std::string& saleId,
                                   Completion<Ref<IAPSaleNotice>> callback);
  // Opens a popup of the sale's theme at once; the caller calls its `Init`. None if there is no
  // popup to open.
  Task<Ref<PopupController>> InitializeProperPopupController(std::string saleId,
                                                             PopupOptions options);
  Task<Ref<PopupController>> InitializeProperSaleUnlockedPopupController(std::string saleId);

 private:
  void AddConfig(const Config& config);
  void StartSalesThatAreDue();
  void TryInitSalesProgressData(const std::string& saleId);
  static void TryCleanUpSalesPlayerData(const std::string& saleId);
  static void Give(const std::string& bundleId);
  static void GiveExtraOf(const Config& config, const Bundles& selected,
                          const std::string& bundleId);
  void OnAuthEvent(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnLatePurchase(const LatePurchaseEvent& event);
  std::string GuessSaleOf(const std::string& bundleId) const;

  const Config* Find(const std::string& saleId) const;

  ItemMap<Config> _configs;
  std::vector<Config> _pastSales;  // the latest first
  /// The progress in `_pastSales`, which the player's record no longer has.
  std::map<std::string, SalesProgressData> _pastProgress;
  std::vector<std::string> _currentSales;  // in the order in which they started
  Timer _starts;
  Owner<LinkCampaigns> _linkCampaigns;
};
