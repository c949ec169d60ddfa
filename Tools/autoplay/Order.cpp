/*
 * Turns the words of the command line into an `Order`. The constructor walks them once from left
 * to right; an option with a value also consumes the next word, which small readers turn into
 * numbers, pairs, taps or a player. What they cannot read becomes a `std::runtime_error` whose
 * text is meant for the user. The level file, the runs and the measuring are checked after the
 * walk, when all options are known.
 */
#include "Tools/autoplay/Order.h"

#include <charconv>
#include <sstream>
#include <stdexcept>

#include "Scripts/Board/Pieces/Boosters/Breaker.h"
#include "Scripts/LevelEditor/BoosterList.h"

const char* const Order::Usage =
    "Plays a level file without a window, at full speed:\n"
    "  build/play/autoplay Content/Levels/Level7.bytes --runs 100\n"
    "  --auto            the automated player moves, after the taps; also when no taps are given\n"
    "  --taps \"r,c r,c\"  taps to play first; row 0 is at the bottom, column 0 on the left\n"
    "                    ROW_BREAKER:r,c taps with a breaker\n"
    "  --boosters \"A B\"  pre-level boosters, such as MATCHL_RANDOM_REPLACEMENT\n"
    "  --runs N          plays, 1 if not given\n"
    "  --seed N          seeds all chance for every play; otherwise each has a new seed\n"
    "  --json            one object a line, at the start and after each move, in place of the "
    "report\n"
    "  --player KIND     careful or careless, in place of the game's automated player\n"
    "  --hurry           in the long frames of the measuring, whose seeds are for those\n"
    "  --measure         both players play with fixed seeds; prints the figures, with --json as\n"
    "                    one object. With it:\n"
    "    --wins PERCENT  first chooses the moves with which the careful player wins so often\n"
    "    --moves MIN,MAX among these, 15,35 if not given\n"
    "    --plays N[,M]   of each careful run, and of the careless one; 200 if not given\n"
    "    --losses N      tells also the wins by moves, over so many plays that are lost\n"
    "Tokens: B R Y O G P  plain pieces   -- || oo  rockets and bomb   *R *6  colour bonuses\n"
    "        .  empty   #  no cell   ~  invisible cell   @  collectible\n"
    "        k2 m2  blocker and movable one, with layers   [R]1  in a cage   R/2  over a wrapper\n";

namespace {

int ReadNumber(std::string_view text) {
  int number = 0;
  auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text must be used up: "12x", "" and a number too large for an int are all refused,
  // while "-3" is read.
  if (problem != std::errc() || end != text.data() + text.size())
    throw std::runtime_error("\"" + std::string(text) + "\" is no whole number");
  return number;
}

/// "15,35". A single number counts for both.
std::pair<int, int> ReadPair(const std::string& text) {
  // Without a comma, `find` gives `npos`: the first `substr` takes the whole text, and `npos + 1`
  // wraps to 0, so the second does too. "200" becomes {200, 200}, while "15,35" is cut at 2 into
  // 15 and 35.
  std::size_t comma = text.find(',');
  return {ReadNumber(text.substr(0, comma)), ReadNumber(text.substr(comma + 1))};
}

PlayerKind ReadPlayer(const std::string& word) {
  if (word == "careful") return PlayerKind::Careful;
  if (word == "careless") return PlayerKind::Careless;
  throw std::runtime_error("A player is careful or careless, not " + word);
}

void CheckMeasuring(const LevelMeasurer::Order& order) {
  // The careless player may have 0 plays, the careful one may not.
  if (order.plays < 1 || order.carelessPlays < 0)
    throw std::runtime_error("The careful player must play once at least");
  if (order.leastMoves < 1 || order.leastMoves > order.mostMoves)
    throw std::runtime_error("The moves are MIN,MAX, from 1 on");
}

OrderedTap ReadTap(std::string word) {
  BoosterType breaker = BoosterType::INVALID;
  if (std::size_t colon = word.find(':'); colon != std::string::npos) {
    // In "ROW_BREAKER:3,4" the colon is at 11, so the name is the first 11 characters and erasing
    // 12 leaves "3,4". An unknown name leaves `INVALID` for the check of the kind.
    breaker = ParseEnum<BoosterType>(word.substr(0, colon)).value_or(breaker);
    if (!Breaker::IsKind(breaker)) throw std::runtime_error(word + " names no breaker");
    word.erase(0, colon + 1);
  }
  std::size_t comma = word.find(',');
  // Needed because `npos + 1` would wrap to 0 below, and a lone "5" would pass as row 5, column 5.
  if (comma == std::string::npos) throw std::runtime_error("A tap is ROW,COLUMN, not " + word);
  return {{ReadNumber(word.substr(0, comma)), ReadNumber(word.substr(comma + 1))}, breaker};
}

std::vector<OrderedTap> ReadTaps(const std::string& text) {
  std::vector<OrderedTap> taps;
  std::istringstream words(text);
  // Words are split at white space, so "3,4 5,6" gives two taps, but "3, 4" is refused: its first
  // word has no column.
  for (std::string word; words >> word;) taps.push_back(ReadTap(word));
  return taps;
}

}  // namespace

Order::Order(const std::vector<std::string>& words) {
  bool hasTaps = false;
  for (auto word = words.begin(); word != words.end(); ++word) {
    // Moves the loop's own iterator on, so the loop never takes the value for an option; `--seed
    // -5` works for this reason. At the last word it throws instead of stepping past the end.
    auto value = [&] {
      if (word + 1 == words.end()) throw std::runtime_error("Something is missing after " + *word);
      return *++word;
    };
    // Creates the measuring at its first use and then returns the same one. So `--wins`,
    // `--moves`, `--plays` and `--losses` each switch measuring on, even without `--measure`, and
    // may come in any order.
    auto measure = [&]() -> auto& { return measuring ? *measuring : measuring.emplace(); };
    if (*word == "--auto") {
      automated = true;
    } else if (*word == "--player") {
      player = ReadPlayer(value());
      automated = true;
    } else if (*word == "--hurry") {
      hurry = true;
    } else if (*word == "--measure") {
      measure();
    } else if (*word == "--wins") {
      // Percent become a share: 60 is kept as 0.6.
      measure().wantedWins = ReadNumber(value()) / 100.f;
    } else if (*word == "--moves") {
      std::tie(measure().leastMoves, measure().mostMoves) = ReadPair(value());
    } else if (*word == "--plays") {
      std::tie(measure().plays, measure().carelessPlays) = ReadPair(value());
    } else if (*word == "--losses") {
      measure().losses = ReadNumber(value());
    } else if (*word == "--json") {
      json = true;
    } else if (*word == "--seed") {
      seed = ReadNumber(value());
    } else if (*word == "--runs") {
      runs = ReadNumber(value());
    } else if (*word == "--boosters") {
      boosters = ReadBoosterList(value());
      if (std::ranges::any_of(boosters, Breaker::IsKind))
        throw std::runtime_error("A breaker needs a cell: give it with --taps");
    } else if (*word == "--taps") {
      taps = ReadTaps(value());
      // Set even if the list is empty: `--taps ""` without an automated player leaves the board as
      // it starts.
      hasTaps = true;
    } else if (word->starts_with("-") || !file.empty()) {
      // A second file name ends here too, as only one level is taken.
      throw std::runtime_error("There is no option " + *word + "; --help lists them");
    } else {
      file = *word;
    }
  }
  if (file.empty()) throw std::runtime_error("Which level file? --help tells more");
  if (runs < 1) throw std::runtime_error("There must be one run at least");
  if (measuring) CheckMeasuring(*measuring);
  // With neither taps nor `--auto`, nobody would move, so the automated player steps in.
  if (!hasTaps) automated = true;
}
