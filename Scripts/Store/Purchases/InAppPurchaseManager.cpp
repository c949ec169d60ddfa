#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/Store/PurchaseAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Hosted/PhoneServices.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Purchases/StoreListener.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

using ValidationError = ValidateTransactionResult::Error;

namespace {

Owner<InAppPurchaseManager> purchaseManager;
const Reset resetPurchaseManager([] { purchaseManager.Reset(); });

constexpr const char* Paid = PlayerLedger::Purchases;

bool IsOnline() { return GameManager::Exists() && !GameManager::Instance()->IsOffline(); }

/// Null if the catalogue does not sell the product for real money.
const StoreItem* FindSold(const std::string& productId) {
  const StoreItem* bundle = EconomyManager::Instance().FindIapBundleInfo(productId);
  return bundle && bundle->HasTag(ItemTag::IAPBUNDLE) ? bundle : nullptr;
}

std::optional<std::string> TakeOffer(const std::string& bundleId) {
  auto noted = PlayerRecord().Ledger.Offers.extract(bundleId);
  return noted ? std::optional(noted.mapped()) : std::nullopt;
}

/// Records in which offer the bundle is bought, if any. Returns the offer recorded before.
std::string NoteOffer(const std::string& bundleId, const std::string& offerId) {
  std::string former = TakeOffer(bundleId).value_or("");
  if (!offerId.empty()) PlayerRecord().Ledger.Offers[bundleId] = offerId;
  return former;
}

/// Empty if unknown. With none, listeners would assume the latest offer, which may have begun
/// later.
std::string GrantedOffer(const std::string& transactionId) {
  const auto& offers = PlayerRecord().Ledger.GrantedOffers;
  auto noted = offers.find(transactionId);
  return noted == offers.end() ? "" : noted->second;
}

bool IsPaid(const PendingPurchase& purchase) {
  return ThePlayer().WasPaid(Paid, purchase.TransactionId());
}

/// Whether the purchase was granted, or `GrantOwed` will do it.
bool IsKnown(const PendingPurchase& purchase) {
  return IsPaid(purchase) || PlayerRecord().Ledger.Owed.contains(purchase.TransactionId());
}

void TellOfGrant() {
  Events::Raise(PlayerDataLoadedEvent());
  Events::Raise(InAppPurchaseCompleteEvent());
}

std::string MessageFor(ValidationError error) {
  switch (error) {
    case ValidationError::CorruptReceipt:
      return "UI_Purchase_Validation_Corrupt_Receipt";
    case ValidationError::InternalServerError:
      return "UI_Purchase_Validation_Internal_Server_Error";
    case ValidationError::ExternalServerError:
      return "UI_Purchase_Validation_External_Server_Error";
    default:
      return "UI_Purchase_Validation_Network_Error";
  }
}

template <class... Args>
std::string Tagged(std::string_view text, const Args&... args) {
  return std::string(InAppPurchaseManager::Tag) + " " + Format(text, args...);
}

}  // namespace

InAppPurchaseManager& InAppPurchaseManager::Instance() {
  if (!purchaseManager) purchaseManager = Make<StoreListener>();
  return *purchaseManager;
}

InAppPurchaseManager::InAppPurchaseManager() {
  Events::AddListener(this, &InAppPurchaseManager::OnEconomyDataLoaded);
  Events::AddListener(this, &InAppPurchaseManager::OnNetworkStatusChanged);
  Events::AddListener(this, &InAppPurchaseManager::OnRecordToBeReplaced);
  Events::AddListener(this, &InAppPurchaseManager::OnRecordTakenOver);
  Events::AddListener(this, &InAppPurchaseManager::OnDataSync);
  Events::AddListener(this, &InAppPurchaseManager::OnPlayerDataLoaded);
  Events::AddListener(this, &InAppPurchaseManager::OnStartupComplete);
  Events::AddListener(this, &InAppPurchaseManager::OnAppEvent);
}

// Products.

void InAppPurchaseManager::OnEconomyDataLoaded(const EconomyDataLoadedEvent&) {
  if (IsOnline()) RequestStoreProducts();
}

void InAppPurchaseManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline && EconomyManager::Instance().IsLoaded()) RequestStoreProducts();
}

/// This record may lack purchases that the replaced one had. The platform reports them again.
void InAppPurchaseManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  FinishGranted();
  if (IsOnline() && EconomyManager::Instance().IsLoaded()) RequestStoreProducts();
}

/// Asks even if all are known, because the platform then also reports unfinished purchases.
void InAppPurchaseManager::RequestStoreProducts() {
  InitializeStoreItems(EconomyManager::Instance().GetBundles(ItemTag::IAPBUNDLE));
}

void InAppPurchaseManager::RegisterStoreProducts(const std::vector<StoreProduct>& products) {
  for (const StoreProduct& product : products)
    _productsBySku[StringExtensions::ToLower(product.ProductId)] = product;
  _unconfirmed.clear();  // what was paid is reported now
  Events::Raise(IapManagerInitialized());
  if (GameManager::Exists()) CommandQueueHelpers::RunIfIdle();  // offers may wait for the prices
}

const StoreProduct* InAppPurchaseManager::GetStoreProduct(const std::string& productId) const {
  auto product = _productsBySku.find(StringExtensions::ToLower(productId));
  return product == _productsBySku.end() ? nullptr : &product->second;
}

/// Asks the platform again, because it may have been out of reach when the game began.
void InAppPurchaseManager::TellOfMissingProduct() {
  using enum PurchaseFailureReason;
  OpenPurchaseErrorPopup(Format(StoreListener::PurchaseFailureKey,
                                IsInitialized() ? ProductUnavailable : PurchasingUnavailable));
  RequestStoreProducts();
}

// The running purchase.

void InAppPurchaseManager::PurchaseProduct(IPurchaseHandler* handler, const std::string& productId,
                                           const std::string& context) {
  const StoreItem* bundle = FindSold(productId);
  _purchase = {.productId = productId,
               .bundleId = bundle ? bundle->Id : "",
               .context = context,
               .offerId = handler ? handler->OfferId() : "",
               .handler = handler,
               .keepsHandler = Keeper(dynamic_cast<const Counted*>(handler))};
  if (!IsInitialized()) {
    DebugLog::LogError(Tagged("Store not initialized"));
    return OnPurchaseFailed();
  }
  if (!bundle) {
    DebugLog::LogError(Tagged("Invalid product id: {0}", productId));
    return OnPurchaseFailed();
  }
  Events::AddListener(this, &InAppPurchaseManager::OnNewIntent);
  AnalyticsManager::RecordPurchaseIapStart(productId, context);
  IsUnfinished(productId) ? AwaitFormer() : AskPlatform();
}

/// A product with an unfinished purchase cannot be bought again.
bool InAppPurchaseManager::IsUnfinished(const std::string& productId) const {
  return std::ranges::any_of(_granted, [&](const SharedPurchase& granted) {
    return StringExtensions::ToLower(granted->ProductId()) ==
               StringExtensions::ToLower(productId) &&
           IsKnown(*granted);
  });
}

void InAppPurchaseManager::AskPlatform() {
  _purchase.formerOffer = NoteOffer(_purchase.bundleId, _purchase.offerId);
  _purchase.isOfFormerOffer = false;
  StartWaiting();
  PurchaseProduct(_purchase.productId);
}

void InAppPurchaseManager::StartWaiting() {
  _awaitingPlatform.Stop();
  _awaitingPlatform = AwaitPlatform();
}

/// No frame runs while the phone shows its sheet or another app, so the silence before that would
/// count on at the return. What could not be confirmed comes when the player opens the game again.
void InAppPurchaseManager::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Close && _awaitingPlatform) StartWaiting();
  bool isReturn = event.EventType == AppEvent::Type::Open && _purchase.productId.empty();
  if (isReturn && !_unconfirmed.empty() && IsOnline()) RequestStoreProducts();
}

/// If the platform does not tell what has become of the purchase, asks it for what was paid. The
/// seller still waits then: an offer that has not heard of its purchase would sell again.
Task<> InAppPurchaseManager::AwaitPlatform() {
  constexpr int SilenceBeforeAsking = 10, LongestSilence = 15;  // seconds
  for (int silence = 0; silence < LongestSilence;) {
    co_await RealSeconds(1);
    silence = PhoneServices::Instance().Activities().IsGameCovered() ? 0 : silence + 1;
    if (silence == SilenceBeforeAsking) RequestStoreProducts();
  }
  _unconfirmed.insert(_purchase.productId);
  OnPurchaseFailed();
  OpenPurchaseErrorPopup(MessageFor(ValidationError::NetworkError));
}

void InAppPurchaseManager::AwaitFormer() {
  _awaitingPlatform.Stop();
  _purchase.awaitsFormer = true;
  FinishSaved();
  PlayerTransactionManager::AfterDataSync(
      [self = Ref(this), buyer = AuthManager::Instance().UserId()] {
        if (self) self->GoOnAfterFormer(buyer);
      });
}

/// Cancels after a change of user or a restart, because the player did not ask for it there.
void InAppPurchaseManager::GoOnAfterFormer(const std::string& buyer) {
  if (!std::exchange(_purchase.awaitsFormer, false)) return;
  if (buyer != AuthManager::Instance().UserId() || !GameManager::Instance()->IsStartUpCompleted())
    return OnPurchaseCancelled();
  FinishSaved();
  if (!IsUnfinished(_purchase.productId)) return AskPlatform();
  OnPurchaseFailed();
  OpenPurchaseErrorPopup(
      Format(StoreListener::PurchaseFailureKey, PurchaseFailureReason::PurchasingUnavailable));
}

void InAppPurchaseManager::OnNothingNewSold() {
  const std::string& former = _purchase.formerOffer;
  if (former.empty()) return;
  std::string own = NoteOffer(_purchase.bundleId, former);
  _purchase.isOfFormerOffer = own != former;
}

InAppPurchaseManager::Purchase InAppPurchaseManager::ResetPurchaseState() {
  Events::RemoveListener(this, &InAppPurchaseManager::OnNewIntent);
  _awaitingPlatform.Stop();
  return std::exchange(_purchase, {});
}

bool InAppPurchaseManager::IsRunning(const std::string& productId) const {
  return StringExtensions::ToLower(productId) == StringExtensions::ToLower(_purchase.productId);
}

bool InAppPurchaseManager::IsAskedFor(const std::string& productId) const {
  return IsRunning(productId) && !_purchase.awaitsFormer;
}

InAppPurchaseManager::Purchase InAppPurchaseManager::EndPurchaseOf(const std::string& productId) {
  return IsRunning(productId) ? ResetPurchaseState() : Purchase();
}

/// Logs errors of the handler, so that the purchase is still completed.
void InAppPurchaseManager::Purchase::Tell(
    const std::function<void(IPurchaseHandler&)>& outcome) const {
  try {
    if (handler) outcome(*handler);
  } catch (const std::exception& error) {
    Log::Exception(Tagged("The outcome of {0}", productId), error);
  }
}

void InAppPurchaseManager::OnPurchaseCancelled() {
  Purchase ended = ResetPurchaseState();
  if (!ended.productId.empty())
    AnalyticsManager::RecordPurchaseIapCancel(ended.productId, ended.context);
  ended.Tell([](IPurchaseHandler& handler) { handler.OnPurchaseCancelled(); });
}

void InAppPurchaseManager::OnPurchaseFailed() {
  Purchase ended = ResetPurchaseState();
  if (!ended.productId.empty())
    AnalyticsManager::RecordPurchaseIapFail(ended.productId, ended.context);
  ended.Tell([](IPurchaseHandler& handler) { handler.OnPurchaseFailed(); });
}

// What the player has paid for.

void InAppPurchaseManager::ValidatePendingPurchase(
    std::shared_ptr<const PendingPurchase> purchase) {
  if (IsRunning(purchase->ProductId())) _awaitingPlatform.Stop();
  if (!IsOnline() || !AuthManager::Instance().IsAuthenticated())
    return OnValidateError(*purchase, ValidationError::NetworkError);
  // If its product is being bought now, this may be a used receipt: the back end decides.
  if (!IsAskedFor(purchase->ProductId()) && IsPaid(*purchase)) return TakeBackGranted(purchase);
  PlayerTransactionManager::ValidatePendingTransaction(
      purchase->Receipt(), [self = Ref(this), purchase](const ValidateTransactionResult& result) {
        if (self) self->OnValidatePendingTransaction(result, purchase);
      });
}

/// Finishes a purchase that was granted earlier, before the game ended or another user played. If
/// the player is buying the product again, that purchase waits.
void InAppPurchaseManager::TakeBackGranted(const SharedPurchase& purchase) {
  _granted.push_back(purchase);
  IsAskedFor(purchase->ProductId()) ? AwaitFormer() : FinishSaved();
}

void InAppPurchaseManager::OnValidatePendingTransaction(const ValidateTransactionResult& result,
                                                        const SharedPurchase& purchase) {
  if (result.error) return OnValidateError(*purchase, *result.error);
  bool isValid = std::ranges::count(result.validTransactions, purchase->TransactionId()) > 0;
  bool isInvalid = std::ranges::count(result.invalidTransactions, purchase->TransactionId()) > 0;
  if (isValid && !isInvalid) return OnPurchaseSuccess(purchase);
  // If it is undecided, the platform keeps it, and the game asks again later.
  if (isValid == isInvalid) return OnValidateError(*purchase, ValidationError::NetworkError);
  FinishPendingTransaction(*purchase);
  OnInvalidReceipt(*purchase);
}

/// Finishes the purchase only when the back end has the record that holds it. Until then, another
/// device's record may replace this one, and the platform must report the purchase again.
void InAppPurchaseManager::OnPurchaseSuccess(const SharedPurchase& granted) {
  const PendingPurchase& purchase = *granted;
  _unconfirmed.erase(purchase.ProductId());
  if (IsKnown(purchase)) return TakeBackGranted(granted);
  // What cannot be granted yet stays unfinished: a later version or start may know the bundle.
  const StoreItem* bundle = FindSold(purchase.ProductId());
  if (!ThePlayer().HasPlayerData() || !bundle)
    return OnValidateError(purchase, ValidationError::NetworkError);
  const std::string bundleId = bundle->Id;
  bool isGranted = false;
  ThePlayer().PayOnce(Paid, {purchase.TransactionId()}, [&] {
    // Before the purchase is saved: if the game is killed between the two, it is tracked again.
    TrackPurchaseSuccess(purchase, Grant(purchase, bundleId));
    isGranted = true;
  });
  _granted.push_back(granted);
  HandOnGranted();
  FinishSaved();
  if (!isGranted) OnInvalidReceipt(purchase);
}

/// The sync may have begun before the purchase. A later one may still run, or have failed.
void InAppPurchaseManager::OnDataSync(const DataSyncCompleteEvent& event) {
  if (!event.Success || _granted.empty()) return;
  if (!PlayerTransactionManager::DataSyncOngoing()) FinishSaved();
}

/// Also resends changes whose sync has failed.
void InAppPurchaseManager::FinishSaved() {
  ThePlayer().SendChanges();
  if (IsOnline() && !PlayerTransactionManager::DataSyncOngoing()) FinishGranted();
}

/// A record that is about to be replaced can no longer be saved.
void InAppPurchaseManager::FinishGranted() {
  if (_granted.empty() || !ThePlayer().SavePlayerData()) return;
  for (const SharedPurchase& purchase : std::exchange(_granted, {})) {
    if (IsPaid(*purchase))
      FinishPendingTransaction(*purchase);
    else if (IsKnown(*purchase))
      _granted.push_back(purchase);
  }
}

/// Only after a purchase was tracked: the other record does not track what it owes.
void InAppPurchaseManager::HandOnGranted() const {
  for (const SharedPurchase& purchase : _granted) {
    if (IsPaid(*purchase))
      ThePlayer().HandOnPurchase(purchase->TransactionId(), purchase->ProductId());
  }
}

/// Offers are not known before the game has started.
void InAppPurchaseManager::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (GameManager::Exists() && GameManager::Instance()->IsStartUpCompleted()) GrantOwed();
}

/// Grants what a replaced record had. Sellers and revenue tracking were told when it was bought, so
/// a running purchase is another one, even of the same product.
void InAppPurchaseManager::GrantOwed() {
  for (const auto& [transactionId, productId] : std::map(PlayerRecord().Ledger.Owed)) {
    const StoreItem* bundle = FindSold(productId);
    if (!bundle) continue;  // a later version or start may know the bundle
    PlayerRecord().Ledger.Owed.erase(transactionId);
    const LatePurchaseEvent late{.BundleId = bundle->Id, .OfferId = GrantedOffer(transactionId)};
    ThePlayer().PayOnce(Paid, {transactionId}, [&] {
      ThePlayer().ApplyRewardFromIapProduct(productId);
      // Without a price, which the store may not have told yet. It was counted when it was paid.
      AnalyticsManager::RecordPurchaseBundle(late.BundleId, "owed", {}, bundle->Reward);
      TellOfGrant();
      Events::Raise(late);
    });
  }
}

/// Also calls the seller. Returns the context in which the player bought.
std::string InAppPurchaseManager::Grant(const PendingPurchase& purchase,
                                        const std::string& bundleId) {
  ThePlayer().ApplyRewardFromIapProduct(purchase.ProductId());
  Purchase ended = EndPurchaseOf(purchase.ProductId());
  TellOfGrant();
  const std::optional<std::string> offerId = TakeOffer(bundleId);
  if (offerId) PlayerRecord().Ledger.GrantedOffers[purchase.TransactionId()] = *offerId;
  if (!ended.handler || ended.isOfFormerOffer)
    Events::Raise(LatePurchaseEvent{.BundleId = bundleId, .OfferId = offerId});
  ended.Tell([&](IPurchaseHandler& handler) {
    ended.isOfFormerOffer ? handler.OnPurchaseCancelled() : handler.OnPurchaseSuccess();
  });
  return ended.context;
}

void InAppPurchaseManager::TrackPurchaseSuccess(const PendingPurchase& purchase,
                                                const std::string& context) {
  std::string productId = purchase.ProductId();
  if (std::ranges::count(ExperimentManager::Instance().ProductsToSkip(), productId) > 0) return;
  try {
    AnalyticsManager::RecordPurchaseIapComplete(
        productId, context.empty() ? "ProcessPendingTransactions" : context,
        purchase.TransactionId());
  } catch (const std::exception& error) {
    DebugLog::LogError(Tagged("Failed to track purchase: {0}", error.what()));
  }
}

void InAppPurchaseManager::OnInvalidReceipt(const PendingPurchase& purchase) {
  _unconfirmed.erase(purchase.ProductId());
  Purchase ended = EndPurchaseOf(purchase.ProductId());
  DebugLog::LogWarning(Tagged("OnInvalidReceipt: {0} {1}", purchase.ProductId(), ended.context));
  if (!ended.handler) return;
  OpenPurchaseErrorPopup("UI_Purchase_Duplicate_Receipt");
  ended.Tell([](IPurchaseHandler& handler) { handler.OnInvalidReceipt(); });
}

void InAppPurchaseManager::OnValidateError(const PendingPurchase& purchase, ValidationError error) {
  _unconfirmed.insert(purchase.ProductId());
  Purchase ended = EndPurchaseOf(purchase.ProductId());
  DebugLog::LogWarning(
      Tagged("OnValidateError {0}: {1} {2}", error, purchase.ProductId(), ended.context));
  if (!ended.handler) return;
  OpenPurchaseErrorPopup(MessageFor(error));
  ended.Tell([error](IPurchaseHandler& handler) { handler.OnValidateError(error); });
}

void InAppPurchaseManager::OpenPurchaseErrorPopup(const std::string& msgKey) {
  if (UIManager::Exists()) ShowMessage({.MsgKey = msgKey, .TitleKey = "Error"});
}
