#include "Scripts/Store/Purchases/StoreListener.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/StoreItem.h"

PlatformStoreProduct::PlatformStoreProduct(const PurchaseKit::Product& product)
    : StoreProduct{.ProductId = product.definition.storeId,
                   .Title = product.title,
                   .Description = product.description,
                   .Price = product.price,
                   .CurrencyCode = product.currencyCode,
                   .PriceDecimal = product.priceDecimal} {}

// Products.

void StoreListener::InitializeStoreItems(const std::vector<StoreItem>& storeItems) {
  std::vector<PurchaseKit::ProductDefinition> products;
  for (const StoreItem& item : storeItems) products.push_back({item.Id, item.GetProductId()});
  PurchaseKit::Instance().Initialize(std::move(products), this);
}

void StoreListener::OnInitialized() {
  std::vector<StoreProduct> products;
  for (const PurchaseKit::Product& product : PurchaseKit::Instance().Products()) {
    if (product.isAvailable) products.push_back(PlatformStoreProduct(product));
  }
  RegisterStoreProducts(products);
  PurchaseKit::Instance().RestoreTransactions([](const std::string& problem) {
    if (!problem.empty())
      DebugLog::LogWarning(Format("{0} RestoreTransactions failed: {1}", Tag, problem));
  });
}

void StoreListener::OnInitializeFailed(PurchaseKit::InitializationFailure reason,
                                       const std::string& message) {
  DebugLog::LogWarning(Format("{0} OnInitializeFailed: {1}\n {2}", Tag, reason, message));
  Events::Raise(StoreUnreachableEvent());
}

// Purchases.

void StoreListener::PurchaseProduct(const std::string& productId) {
  const auto& products = PurchaseKit::Instance().Products();
  bool isAvailable = std::ranges::any_of(products, [&](const PurchaseKit::Product& product) {
    return product.definition.storeId == productId && product.isAvailable;
  });
  if (isAvailable) return PurchaseKit::Instance().Purchase(productId);
  DebugLog::LogError(
      Format("{0} PurchaseProduct: {1} is not available to purchase", Tag, productId));
  OnNothingNewSold();
  InAppPurchaseManager::OnPurchaseFailed();
}

PurchaseKit::ProcessingResult StoreListener::ProcessPurchase(const PurchaseKit::Product& product) {
  if (product.transactionId.empty() || product.receipt.empty()) {
    DebugLog::LogWarning(Format("{0} ProcessPurchase: Complete {1}", Tag, product.transactionId));
    return PurchaseKit::ProcessingResult::Complete;
  }
  ValidatePendingPurchase(std::make_shared<PlatformPendingPurchase>(product));
  return PurchaseKit::ProcessingResult::Pending;
}

void StoreListener::FinishPendingTransaction(const PendingPurchase& purchase) {
  if (auto* platform = dynamic_cast<const PlatformPendingPurchase*>(&purchase))
    PurchaseKit::Instance().ConfirmPendingPurchase(platform->Product());
  else
    DebugLog::LogError(Format("{0} FinishPendingTransaction: PendingPurchase is invalid", Tag));
}

void StoreListener::OnPurchaseFailed(const PurchaseKit::Product* product,
                                     PurchaseFailureReason reason) {
  using enum PurchaseFailureReason;
  // A failure can come late, when its purchase has ended and the player buys something else.
  const bool isRunning = !product || IsAskedFor(product->definition.storeId);
  // An existing purchase is bought, and paid later.
  if (isRunning && reason != ExistingPurchasePending) OnNothingNewSold();
  // A paid purchase waits for the back end, and must not be finished here.
  bool isPaid = product && !product->transactionId.empty() && !product->receipt.empty();
  if (reason == DuplicateTransaction && isPaid)
    return ValidatePendingPurchase(std::make_shared<PlatformPendingPurchase>(*product));
  if (reason != UserCancelled) {
    DebugLog::LogWarning(Format("{0} OnPurchaseFailed: {1} {2}", Tag,
                                product ? product->definition.storeId : "", reason));
  }
  if (isRunning)
    reason == UserCancelled ? OnPurchaseCancelled() : InAppPurchaseManager::OnPurchaseFailed();
  // Who has read that their purchase could not be confirmed need not hear why in the next level.
  if (isRunning || reason != PurchasingUnavailable)
    OpenPurchaseErrorPopup(Format(PurchaseFailureKey, reason));
  if (reason != UserCancelled && product && !isPaid)
    PurchaseKit::Instance().ConfirmPendingPurchase(*product);
}
