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

/// The timed sales: starts them when their time has come, fixes once what a player is offered, and
/// keeps what he has bought. The economy owns it. How sales show themselves on the map is in
/// SalesSurfacing.cpp.
class SalesManager : public Counted {
 public:
  using Config = BackendHolidaySalesConfig;
  using Bundles = std::vector<std::string>;

  SalesManager();
  ~SalesManager() override;

  /// Builds the sales anew from remote configuration, for the player who is signed in.
  void Init();

  /// Those that may still concern the player, running or to come, in the order of the remote list.
  const ItemMap<Config>& HolidaySalesConfigs() const { return _configs; }
  /// All that have started. Ended ones stay until the next `Init`: ask `IsRunning`.
  std::vector<Config> GetActiveSaleConfigs() const;
  std::optional<Config> GetActiveSaleConfig(const std::string& saleId) const;
  /// What the player can still buy in one sale; nothing before he has a selection there.
  std::vector<StoreItem> GetPurchasableSaleStoreItems(const std::string& saleId) const;

  /// A bundle for each slot, which the dynamic types choose by the most that the player has paid.
  Bundles SelectProperBundlesForSale(int maxSpend, const Config& config) const;
  void SetProperSelectedSalesBundles(SalesProgressData& progress, const std::string& saleId) const;

  /// After a purchase: both of the following, and tells of it.
  void CompletePurchase(const std::string& saleId, const std::string& bundleId);
  /// Gives what comes free with the bundle.
  void TryApplyFreeAdditionalBundle(const std::string& saleId, const std::string& bundleId);
  /// Gives the final bonus too when it was the last one.
  void MarkSaleBundlePurchased(const std::string& saleId, const std::string& bundleId);

  // Surfacing. A sale's theme is a row of Data/SaleThemes.json, found by its type.

  /// Queues the sale's popup when there is a reason to show it.
  void TryShowSalesIntro(const std::string& saleId);
  /// Whether there is such a reason now.
  static bool IsIntroDue(const Config& sale);
  static bool IsSaleAutoSurfacingLocked(const Config& config);
  void AddProperIapSalePopupCommand(const std::string& saleId);
  /// Adds the notice of the sale's theme below `parent`; none where there is not to be one.
  void InitializeProperSalesNotice(const Ref<SceneObject>& parent, const std::string& saleId,
                                   Completion<Ref<IAPSaleNotice>> callback);
  // Both open a popup of the sale's theme at once, and leave its `Init` to the caller. None when
  // there is none to open.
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
  /// As it was when the game started after their end; his record has it no longer.
  std::map<std::string, SalesProgressData> _pastProgress;
  std::vector<std::string> _currentSales;  // in the order in which they started
  Timer _starts;
  Owner<LinkCampaigns> _linkCampaigns;
};
