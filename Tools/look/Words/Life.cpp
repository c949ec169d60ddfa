#include "Tools/look/Life/RegularPlayer.h"
#include "Tools/look/Visit.h"

namespace {

void Live(Visit& visit, Arguments words, RegularPlayer::Lot lot) {
  RegularPlayer(visit, words[1].Whole(), lot).Live(words[0].Number());
}

const Words lifeWords("A player's life, from the title on",
                      {
                          {"live DAYS SEED", "by taps alone, a few sittings a day",
                           [](Visit& v, Arguments a) { Live(v, a, {}); }},
                          {"stroll DAYS SEED", "the same at leisure: about three wins a day",
                           [](Visit& v, Arguments a) { Live(v, a, {.hasTime = true}); }},
                          {"struggle DAYS SEED", "as the first, but all sorts of things go wrong",
                           [](Visit& v, Arguments a) { Live(v, a, {.isUnlucky = true}); }},
                          {"commute DAYS SEED", "that, on two devices which take turns",
                           [](Visit& v, Arguments a) {
                             Live(v, a, {.isUnlucky = true, .hasTwoDevices = true});
                           }},
                      });

}  // namespace
