#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Math/Decimal.h"
#include "Engine/Tasks/Completion.h"

/// Why the platform's store has not sold something.
ENUM(PurchaseFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
     SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

/// The platform's store, which sells the game's products for real money. Ours is in
/// `Backend/Store`; another takes its place by defining `Instance`. Callbacks run on the main
/// thread, never within the call.
class PurchaseKit {
 public:
  struct ProductDefinition {
    std::string id;       ///< the catalogue's
    std::string storeId;  ///< under which the store sells it
  };
  /// A product as the store sells it here, with its last unfinished purchase.
  struct Product {
    ProductDefinition definition;
    std::string title, description;
    std::string price;  ///< as the device's region writes it
    std::string currencyCode;
    Decimal priceDecimal;
    bool isAvailable = true;  ///< otherwise the store does not sell it here, and it has no price
    std::string transactionId, receipt;  ///< empty without such a purchase
  };

  enum class InitializationFailure { PurchasingUnavailable, NoProductsAvailable };
  enum class ProcessingResult {
    Complete,  ///< the store finishes the purchase
    Pending    ///< the store keeps it until it is confirmed, even in later runs
  };

  class Listener {
   public:
    virtual ~Listener() = default;
    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(InitializationFailure reason, const std::string& message) = 0;
    /// Called when the player has bought something, now or earlier. If several players share the
    /// store's account, only the buyer gets it.
    virtual ProcessingResult ProcessPurchase(const Product& product) = 0;
    /// `product` may be null.
    virtual void OnPurchaseFailed(const Product* product, PurchaseFailureReason reason) = 0;
  };

  static PurchaseKit& Instance();

  /// Can be called again for other products. Unfinished purchases are reported each time.
  virtual void Initialize(std::vector<ProductDefinition> products, Listener* listener) = 0;
  /// Empty until the kit is initialised.
  virtual const std::vector<Product>& Products() const = 0;
  virtual void Purchase(const std::string& storeId) = 0;
  /// Finishes the product's purchase, if there is one.
  virtual void ConfirmPendingPurchase(const Product& product) = 0;
  /// The callback gets the problem; empty if there was none.
  virtual void RestoreTransactions(Completion<std::string> done) = 0;

 protected:
  virtual ~PurchaseKit() = default;
};
