#include "Backend/LocalBackend.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/Purchases/RealMoneyOffer.h"
#include "Tools/look/Visit.h"

namespace {

LocalStore& Store() { return LocalBackend::Instance().Store(); }

/// Sells what it is told to, without anything to see.
struct BareOffer : RealMoneyOffer {
  void Sell(const std::string& bundleId) {
    std::string product = GameManager::GetAppBundleId() + "." + StringExtensions::ToLower(bundleId);
    Purchase(product, "look", "look");
  }
};

const Words purchaseWords(
    "The phone's store; on its sheet tap Choices/Buy, Choices/PayLater or Choices/Cancel",
    {
        {"buy BUNDLE", "for real money, from nowhere in the game: buy COIN_PACK_199",
         [](Visit&, Arguments a) {
           static BareOffer offer;
           offer.Sell(a[0].text);
         }},
        {"store fails REASON", "the next purchase does: store fails PaymentDeclined",
         [](Visit&, Arguments a) { Store().FailNext(a[0].As<PurchaseFailureReason>()); }},
        {"store forges", "its receipts are worth nothing from now on",
         [](Visit&, Arguments) { Store().SetForging(true); }},
    });

}  // namespace
