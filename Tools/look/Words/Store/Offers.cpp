#include "Backend/LocalBackend.h"
#include "Tools/look/Visit.h"

namespace {

const Words offerWords("Offers for those who have not paid for long",
                       {
                           {"starter offer", "the same of one for newer players",
                            [](Visit&, Arguments) {
                              LocalBackend::Instance().RemoteConfig().Remove("starterBundlev2");
                            }},
                           {"lapsed offer", "comes also with --calm; to be said before the start",
                            [](Visit&, Arguments) {
                              LocalBackend::Instance().RemoteConfig().Remove("lapsed_payer");
                            }},
                       });

}  // namespace
