// How purchases end at the phone's store, whose sheet is the phone's: tap Choices/Buy

#include "Backend/LocalBackend.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Tools/look/Visit.h"

namespace {

LocalStore& Store() { return LocalBackend::Instance().Store(); }

const Words purchaseWords(
    "Purchases with real money",
    {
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
