#include "Backend/LocalBackend.h"
#include "Tools/look/Visit.h"

namespace {

/// Restores the game's own value.
void Offer(const char* remoteKey) { LocalBackend::Instance().RemoteConfig().Remove(remoteKey); }

const Words offerWords("Offers that come also with --calm; to be said before the start",
                       {
                           {"lapsed offer", "for who has not paid for long",
                            [](Visit&, Arguments) { Offer("lapsed_payer"); }},
                           {"starter offer", "for newer players",
                            [](Visit&, Arguments) { Offer("starterBundlev2"); }},
                       });

}  // namespace
