#include "Tools/look/Life/RegularPlayer.h"
#include "Tools/look/Visit.h"

namespace {

const Words lifeWords(
    "A player's life, from the title on",
    {
        {"live DAYS SEED", "by taps alone, a few sittings a day",
         [](Visit& v, Arguments a) { RegularPlayer(v, a[1].Whole()).Live(a[0].Number()); }},
        {"struggle DAYS SEED", "the same, but all sorts of things go wrong",
         [](Visit& v, Arguments a) { RegularPlayer(v, a[1].Whole(), true).Live(a[0].Number()); }},
    });

}  // namespace
