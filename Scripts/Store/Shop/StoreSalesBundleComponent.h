#pragma once

#include "Scripts/Store/Shop/StoreBundleComponent.h"

struct BackendHolidaySalesConfig;

/// A bundle of a running sale, in the store. Each theme that the store shows has a class, which
/// only adds a template.
class StoreSalesBundleComponent : public StoreBundleComponent {
  FIELDS(StoreBundleComponent, _salesPercentageDisplay)

 public:
  /// `salesIdx` is the bundle's place among what the player can still buy in the sale.
  void Init(const StoreItem& storeItem, const std::string& context,
            StorePopupEventHandler* eventHandler, const BackendHolidaySalesConfig& sale,
            int salesIdx);

 private:
  std::vector<int> _salesPercentageDisplay;  // the discount at each place
};

class StoreSalesBundleComponent_Christmas : public StoreSalesBundleComponent {
  FIELDS(StoreSalesBundleComponent)
};
class StoreSalesBundleComponent_NewYear : public StoreSalesBundleComponent {
  FIELDS(StoreSalesBundleComponent)
};
class StoreSalesBundleComponent_Guild : public StoreSalesBundleComponent {
  FIELDS(StoreSalesBundleComponent)
};
