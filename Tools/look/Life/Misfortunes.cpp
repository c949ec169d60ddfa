#include "Tools/look/Life/Misfortunes.h"

#include <algorithm>

namespace {

// What lasts goes on until its end is drawn, or until the game starts again.
constexpr Misfortune Strokes[] = {
    {"kill"},
    {"kill"},
    {"hide 20s"},
    {"hide 40m", true},
    {"hide 9h", true},
    {"turn"},
    {"turn"},
    {"offline", true},
    {"online"},
    {"slow 3"},
    {"slow 0"},
    {"refuse dataSync Unavailable", true},
    {"grant dataSync"},
    {"refuse claimMessages Unavailable", true},
    {"refuse GET_LEADERBOARD Unavailable", true},
    {"site gone", true},
    {"site back"},
    {"site slow 2"},
    {"site slow 0"},
    {"pass 30h"},
    {"pass 6m"},
    {"other account", false, true},
};

constexpr std::string_view Reports[] = {
    // What the back end answers while it cannot be reached, or refuses.
    "failed: Unavailable",
    "error: Unavailable",
    "Game is offline",
    "There is no connection",
    // Who has asked for it says so again.
    "Failed to claim messages",
    "Failed to post app requests",
    "Friend list OnFindPlayerData request failed",
    "ClaimMessages failed",
    "Unable to get leaderboard",
    "Failed to get leaderboard",
    "Unable to generate partition id",
    "Failed to add player to leaderboard",
    // The same of the hosting site, also for what was under way while the game slept.
    "the site is gone",
    "timed out",
    " offline",
    "Error downloading data",
    "Failed to download asset bundle",
    "Error loading region asset bundle",
    "No local asset bundle exists in local only data mode",
    // The pictures of quests lie in their region's bundle.
    "there is no sprite/Quest_",
};

}  // namespace

std::span<const Misfortune> Misfortune::All() { return Strokes; }

bool Misfortune::IsReport(const std::string& problem) {
  return std::ranges::any_of(Reports,
                             [&](auto text) { return problem.find(text) != problem.npos; });
}
