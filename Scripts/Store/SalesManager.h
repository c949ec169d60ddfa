#pragma once

#include <string>
#include <vector>

#include "Engine/Tasks/Completion.h"

class IAPSaleNotice;
class SceneObject;

/// One timed sale, and how it stands for the player.
struct BackendHolidaySalesConfig {
  std::string Id;
  bool IsRunning = false, IAPStoreProductsFetched = false, IsSalesCompletedByPlayer = false;
  bool RemoveNoticeOnComplete = false;
  int MinimumSurfacingLevel = 0;
};

/// The timed sales. The economy owns it.
class SalesManager {
 public:
  void Init() {}
  std::vector<BackendHolidaySalesConfig> GetActiveSaleConfigs() const { return _activeSales; }
  void SetActiveSaleConfigs(std::vector<BackendHolidaySalesConfig> sales) {
    _activeSales = std::move(sales);
  }
  void TryShowSalesIntro(const std::string& salesId) {}
  /// Adds the notice of the sale's theme below `parent`; none for a sale without one.
  void InitializeProperSalesNotice(const Ref<SceneObject>& parent, const std::string& saleId,
                                   Completion<Ref<IAPSaleNotice>> callback) {
    callback(nullptr);
  }

 private:
  std::vector<BackendHolidaySalesConfig> _activeSales;
};
