// How purchases end at the phone's store, whose sheet has buttons of its own: tap PhoneSheet/Buy

#include "Backend/LocalBackend.h"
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
        {"receipts honest", "", [](Visit&, Arguments) { Store().SetForging(false); }},
        {"buy", "whatever the store's sheet asks about",
         [](Visit& v, Arguments) { v.Say("tap PhoneSheet/Buy"); }},
    });

}  // namespace
