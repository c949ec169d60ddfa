#include "Tools/look/Life/Misfortunes.h"

namespace {

// What lasts goes on until its end is drawn, or until the game starts again.
constexpr std::string_view MisfortuneScripts[] = {
    "kill",      "kill",        "hide 20s",    "hide 40m", "hide 9h", "turn",
    "turn",      "offline",     "online",      "slow 3",   "slow 0",  "site gone",
    "site back", "site slow 2", "site slow 0", "pass 30h", "pass 6m",
};

}  // namespace

std::span<const std::string_view> Misfortunes() { return MisfortuneScripts; }
