#include "Backend/LocalBackend.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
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
        {"buy", "whatever the store's sheet asks about",
         [](Visit& v, Arguments) { v.Say("tap PhoneSheet/Buy"); }},
        {"purchase fails REASON", "the next one, without a sheet: purchase fails PaymentDeclined",
         [](Visit&, Arguments a) { Store().FailNext(a[0].As<PurchaseFailureReason>()); }},
        {"receipts forged", "what is bought from now on is not the store's",
         [](Visit&, Arguments) { Store().SetForging(true); }},
        {"piggy COINS", "so many are in the piggy bank",
         [](Visit& v, Arguments a) {
           v.Await([] { return PlayerPersistenceManager::Exists() ? "" : "There is no record"; });
           PlayerPersistenceManager::Instance()->PlayerData().inventory[Constants::PiggyBankCoins] =
               a[0].Whole();
           Events::Raise(PlayerInventoryUpdatedEvent());
         }},
        {"receipts honest", "", [](Visit&, Arguments) { Store().SetForging(false); }},
    });

}  // namespace
