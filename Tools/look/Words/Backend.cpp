#include "Backend/LocalBackend.h"
#include "Tools/look/Visit.h"

namespace {

LocalBackend& Backend() { return LocalBackend::Instance(); }

const Words backendWords(
    "The back end; at each start it is online, quick and willing",
    {
        {"offline", "", [](Visit&, Arguments) { Backend().SetOffline(true); }},
        {"online", "", [](Visit&, Arguments) { Backend().SetOffline(false); }},
        {"slow SECONDS", "answers take so long",
         [](Visit&, Arguments a) { Backend().SetDelay(a[0].Number()); }},
        {"refuse FUNCTION STATUS", "its calls fail: refuse dataSync Unavailable",
         [](Visit&, Arguments a) {
           Backend().Functions().Refuse(a[0].text, a[1].As<StatusCode>());
         }},
        {"grant FUNCTION", "they no longer do",
         [](Visit&, Arguments a) { Backend().Functions().Refuse(a[0].text, StatusCode::Ok, 0); }},
        {"remote KEY VALUE", "sets a remote value, for the game's next fetch",
         [](Visit&, Arguments a) { Backend().RemoteConfig().Set(a[0].text, a[1].text); }},
    });

}  // namespace
