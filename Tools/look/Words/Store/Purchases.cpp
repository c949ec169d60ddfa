#include "Backend/LocalBackend.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Tools/look/Visit.h"

namespace {

LocalStore& Store() { return LocalBackend::Instance().Store(); }

/// Buys without showing anything.
struct BareBuyer : IPurchaseHandler {
  void OnPurchaseSuccess() override {}
  void OnPurchaseCancelled() override {}
  void OnPurchaseFailed() override {}
  void OnInvalidReceipt() override {}
  void OnValidateError(ValidateTransactionResult::Error) override {}
};

void Buy(Visit&, Arguments words) {
  static BareBuyer buyer;
  std::string bundle = StringExtensions::ToLower(words[0].text);
  InAppPurchaseManager::Instance().PurchaseProduct(
      &buyer, GameManager::GetAppBundleId() + "." + bundle, "look");
}

const Words purchaseWords(
    "The phone's store; on its sheet tap Choices/Buy, Choices/PayLater or Choices/Cancel",
    {
        {"buy BUNDLE", "for real money, from nowhere in the game: buy COIN_PACK_199", Buy},
        {"store fails REASON", "the next purchase does: store fails PaymentDeclined",
         [](Visit&, Arguments a) { Store().FailNext(a[0].As<PurchaseFailureReason>()); }},
        {"store slow SECONDS", "it tells its prices so much later than the back end answers",
         [](Visit&, Arguments a) { Store().SetDelay(a[0].Number()); }},
        {"store closed", "it tells no prices from now on; best said before the start",
         [](Visit&, Arguments) { Store().SetClosed(true); }},
        {"store open", "", [](Visit&, Arguments) { Store().SetClosed(false); }},
        {"store silent",
         "it tells what becomes of purchases only when the game asks for its products",
         [](Visit&, Arguments) { Store().SetSilent(true); }},
        {"store talks", "it is open, and tells at last what has become of them",
         [](Visit&, Arguments) {
           Store().SetSilent(false);
           Store().SetClosed(false);
           InAppPurchaseManager::Instance().RequestStoreProducts();
         }},
        {"store forges", "its receipts are worth nothing from now on",
         [](Visit&, Arguments) { Store().SetForging(true); }},
        {"store is honest", "", [](Visit&, Arguments) { Store().SetForging(false); }},
    });

}  // namespace
