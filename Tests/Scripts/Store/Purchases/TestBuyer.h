#pragma once

#include <string>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

/// Buys for real money, and notes every outcome.
struct TestBuyer : IPurchaseHandler {
  void Buy(const std::string& bundleId) {
    InAppPurchaseManager::Instance().PurchaseProduct(
        this, GameManager::GetAppBundleId() + "." + bundleId, "test");
  }

  std::string OfferId() const override { return offerId; }
  void OnPurchaseSuccess() override { heard += "success "; }
  void OnPurchaseCancelled() override { heard += "cancelled "; }
  void OnPurchaseFailed() override { heard += "failed "; }
  void OnInvalidReceipt() override { heard += "invalid "; }
  void OnValidateError(ValidateTransactionResult::Error error) override {
    heard += ToText(error) + " ";
  }

  std::string heard, offerId;
};
