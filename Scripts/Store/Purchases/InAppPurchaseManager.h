#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Store/Purchases/IPurchaseHandler.h"
#include "Scripts/Store/Purchases/PendingPurchase.h"
#include "Scripts/Store/Purchases/StoreProduct.h"

struct DataSyncCompleteEvent;
struct EconomyDataLoadedEvent;
struct NetworkStatusChangedEvent;
struct NewIntentCallback;
struct PlayerDataLoadedEvent;
struct RecordTakenOverEvent;
struct StartupCompleteEvent;
struct StoreItem;

/// The platform's products are known.
struct IapManagerInitialized : GameEvent {};
/// A purchase has been granted.
struct InAppPurchaseCompleteEvent : GameEvent {};
/// One has been granted whose seller no longer waits for it: the player has paid later, or has left
/// the game before. Each offer counts what it has sold itself.
struct LatePurchaseEvent : GameEvent {
  std::string BundleId;
  std::optional<std::string> OfferId;  ///< none when nobody has noted it, empty without an offer
};

/// Sells the catalogue's bundles for real money, one at a time. What is bought is granted when the
/// back end has accepted the receipt, and finished with the platform only after it has been saved:
/// until then the platform hands it back whenever it is asked for its products.
class InAppPurchaseManager : public Counted {
 public:
  static constexpr const char* Tag = "[IapManager]";

  static void Init() { Instance(); }
  /// Made when first asked for.
  static InAppPurchaseManager& Instance();

  /// `context` says where the player buys. The handler hears one outcome.
  void PurchaseProduct(IPurchaseHandler* handler, const std::string& productId,
                       const std::string& context);
  /// None when the platform does not sell it; good as long as the program runs.
  const StoreProduct* GetStoreProduct(const std::string& productId) const;
  bool IsInitialized() const { return !_productsBySku.empty(); }

 protected:
  InAppPurchaseManager();

  // What the platform does.
  virtual void InitializeStoreItems(const std::vector<StoreItem>& storeItems) = 0;
  virtual void PurchaseProduct(const std::string& productId) = 0;
  virtual void FinishPendingTransaction(const PendingPurchase& purchase) = 0;

  // What it reports.
  void RegisterStoreProducts(const std::vector<StoreProduct>& products);
  void ValidatePendingPurchase(std::shared_ptr<const PendingPurchase> purchase);
  /// Before the running purchase ends, or goes on with what the player has paid earlier: that
  /// belongs to the offer in which he bought it.
  void OnNothingNewSold();
  void OnPurchaseCancelled();
  void OnPurchaseFailed();
  static void OpenPurchaseErrorPopup(const std::string& msgKey);

 private:
  using SharedPurchase = std::shared_ptr<const PendingPurchase>;

  /// The running purchase; empty while none runs.
  struct Purchase {
    std::string productId, bundleId, context, offerId;
    IPurchaseHandler* handler = nullptr;
    Keeper keepsHandler;
    std::string formerOffer;  ///< of an earlier purchase, which may still be pending
    bool isOfFormerOffer = false;
    bool awaitsFormer = false;  ///< one of the same product, until that is saved

    void Tell(const std::function<void(IPurchaseHandler&)>& outcome) const;
  };

  void OnEconomyDataLoaded(const EconomyDataLoadedEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnDataSync(const DataSyncCompleteEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);
  void OnStartupComplete(const StartupCompleteEvent& event) { GrantOwed(); }
  void OnNewIntent(const NewIntentCallback& event) { OnPurchaseCancelled(); }
  void RequestStoreProducts();
  bool IsUnfinished(const std::string& productId) const;
  void AskPlatform();
  void AwaitFormer();
  void GoOnAfterFormer(const std::string& buyer);

  void OnValidatePendingTransaction(const ValidateTransactionResult& result,
                                    const SharedPurchase& purchase);
  void TakeBackGranted(const SharedPurchase& purchase);
  void OnPurchaseSuccess(const SharedPurchase& purchase);
  void FinishSaved();
  void FinishGranted();
  void GrantOwed();
  std::string Grant(const PendingPurchase& purchase, const std::string& bundleId);
  void OnInvalidReceipt(const PendingPurchase& purchase);
  void OnValidateError(const PendingPurchase& purchase, ValidateTransactionResult::Error error);
  static void TrackPurchaseSuccess(const PendingPurchase& purchase, const std::string& context);
  bool IsRunning(const std::string& productId) const;
  /// And the platform has been asked to sell it.
  bool IsAskedFor(const std::string& productId) const;
  /// Ends the running purchase, and answers what it was.
  Purchase ResetPurchaseState();
  /// The same if it is one of this product; else that one goes on, and this answers an empty one.
  Purchase EndPurchaseOf(const std::string& productId);

  Purchase _purchase;
  std::vector<SharedPurchase> _granted;                // of which the platform has not heard yet
  std::map<std::string, StoreProduct> _productsBySku;  // in small letters
};
