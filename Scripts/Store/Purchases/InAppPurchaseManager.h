#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Store/Purchases/IPurchaseHandler.h"
#include "Scripts/Store/Purchases/PendingPurchase.h"
#include "Scripts/Store/Purchases/StoreProduct.h"

struct AppEvent;
struct DataSyncCompleteEvent;
struct EconomyDataLoadedEvent;
struct NetworkStatusChangedEvent;
struct NewIntentCallback;
struct PlayerDataLoadedEvent;
struct RecordTakenOverEvent;
struct RecordToBeReplacedEvent;
struct StartupCompleteEvent;
struct StoreItem;

/// The platform's products are known.
struct IapManagerInitialized : GameEvent {};
/// The platform's store tells no products now.
struct StoreUnreachableEvent : GameEvent {};
/// A purchase has been granted.
struct InAppPurchaseCompleteEvent : GameEvent {};
/// A purchase was granted whose seller no longer waits: the player paid late, or had left the game.
/// Each offer marks what it sold.
struct LatePurchaseEvent : GameEvent {
  std::string BundleId;
  std::optional<std::string> OfferId;  ///< none if it was not recorded, empty if there was no offer
};

/// Sells the catalogue's bundles for real money, one at a time. A purchase is granted when the back
/// end has accepted its receipt, and finished with the platform only after it was saved. Until
/// then, the platform reports it again whenever it is asked for its products.
class InAppPurchaseManager : public Counted {
 public:
  static constexpr const char* Tag = "[IapManager]";

  static void Init() { Instance(); }
  static InAppPurchaseManager& Instance();

  /// `context` says where the player buys. The handler gets one outcome.
  void PurchaseProduct(IPurchaseHandler* handler, const std::string& productId,
                       const std::string& context);
  /// Null if the platform does not sell it. Valid as long as the program runs.
  const StoreProduct* GetStoreProduct(const std::string& productId) const;
  bool IsInitialized() const { return !_productsBySku.empty(); }
  /// Raises `IapManagerInitialized` or `StoreUnreachableEvent` when the platform has answered.
  void RequestStoreProducts();
  /// Tells the player why they cannot buy a product that the platform has not told.
  void TellOfMissingProduct();

 protected:
  InAppPurchaseManager();

  // Requests to the platform.
  virtual void InitializeStoreItems(const std::vector<StoreItem>& storeItems) = 0;
  virtual void PurchaseProduct(const std::string& productId) = 0;
  virtual void FinishPendingTransaction(const PendingPurchase& purchase) = 0;

  // Reports from the platform.
  void RegisterStoreProducts(const std::vector<StoreProduct>& products);
  void ValidatePendingPurchase(std::shared_ptr<const PendingPurchase> purchase);
  /// Called before the running purchase ends, or continues with an earlier one. That one belongs to
  /// the offer in which it was made.
  void OnNothingNewSold();
  void OnPurchaseCancelled();
  void OnPurchaseFailed();
  static void OpenPurchaseErrorPopup(const std::string& msgKey);
  /// Whether the product's purchase runs and the platform was asked for it.
  bool IsAskedFor(const std::string& productId) const;

 private:
  using SharedPurchase = std::shared_ptr<const PendingPurchase>;

  /// The running purchase; empty while none runs.
  struct Purchase {
    std::string productId, bundleId, context, offerId;
    IPurchaseHandler* handler = nullptr;
    Keeper keepsHandler;
    std::string formerOffer;  ///< of an earlier purchase, which may still be pending
    bool isOfFormerOffer = false;
    bool awaitsFormer = false;  ///< an earlier purchase of the product is not saved yet

    void Tell(const std::function<void(IPurchaseHandler&)>& outcome) const;
  };

  void OnEconomyDataLoaded(const EconomyDataLoadedEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void OnRecordToBeReplaced(const RecordToBeReplacedEvent& event) { HandOnGranted(); }
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnDataSync(const DataSyncCompleteEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);
  void OnStartupComplete(const StartupCompleteEvent& event) { GrantOwed(); }
  void OnNewIntent(const NewIntentCallback& event) { OnPurchaseCancelled(); }
  void OnAppEvent(const AppEvent& event);
  bool IsUnfinished(const std::string& productId) const;
  void AskPlatform();
  void StartWaiting();
  Task<> AwaitPlatform();
  void AwaitFormer();
  void GoOnAfterFormer(const std::string& buyer);

  void OnValidatePendingTransaction(const ValidateTransactionResult& result,
                                    const SharedPurchase& purchase);
  void TakeBackGranted(const SharedPurchase& purchase);
  void OnPurchaseSuccess(const SharedPurchase& purchase);
  void FinishSaved();
  void FinishGranted();
  void HandOnGranted() const;
  void GrantOwed();
  std::string Grant(const PendingPurchase& purchase, const std::string& bundleId);
  void OnInvalidReceipt(const PendingPurchase& purchase);
  void OnValidateError(const PendingPurchase& purchase, ValidateTransactionResult::Error error);
  static void TrackPurchaseSuccess(const PendingPurchase& purchase, const std::string& context);
  bool IsRunning(const std::string& productId) const;
  /// Ends the running purchase and returns it.
  Purchase ResetPurchaseState();
  /// Like `ResetPurchaseState`. If another product is being bought, ends nothing and returns an
  /// empty purchase.
  Purchase EndPurchaseOf(const std::string& productId);

  Purchase _purchase;
  Task<> _awaitingPlatform;
  std::set<std::string> _unconfirmed;                  // products that may be paid
  std::vector<SharedPurchase> _granted;                // not yet finished with the platform
  std::map<std::string, StoreProduct> _productsBySku;  // in small letters
};
