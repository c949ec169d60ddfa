#pragma once

#include "Scripts/Services/Hosted/PurchaseKit.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

struct PlatformStoreProduct : StoreProduct {
  explicit PlatformStoreProduct(const PurchaseKit::Product& product);
};

class PlatformPendingPurchase : public PendingPurchase {
 public:
  explicit PlatformPendingPurchase(PurchaseKit::Product product) : _product(std::move(product)) {}

  std::string ProductId() const override { return _product.definition.storeId; }
  std::string TransactionId() const override { return _product.transactionId; }
  std::string Receipt() const override { return _product.receipt; }
  const PurchaseKit::Product& Product() const { return _product; }

 private:
  PurchaseKit::Product _product;
};

/// Connects the purchase manager to the platform's store.
class StoreListener : public InAppPurchaseManager, public PurchaseKit::Listener {
 public:
  /// {0} is the name of the reason.
  static constexpr const char* PurchaseFailureKey = "UI_Purchase_Failure_{0}";

  void OnInitialized() override;
  void OnInitializeFailed(PurchaseKit::InitializationFailure reason,
                          const std::string& message) override;
  PurchaseKit::ProcessingResult ProcessPurchase(const PurchaseKit::Product& product) override;
  void OnPurchaseFailed(const PurchaseKit::Product* product, PurchaseFailureReason reason) override;

 protected:
  void InitializeStoreItems(const std::vector<StoreItem>& storeItems) override;
  void PurchaseProduct(const std::string& productId) override;
  void FinishPendingTransaction(const PendingPurchase& purchase) override;
};
