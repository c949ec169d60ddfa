// Reads sketches and level files for Tools/content/levels.py, which knows nothing of pieces.

#include <algorithm>
#include <cstdio>
#include <set>
#include <stdexcept>

#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/LevelEditor/Checks/BoardStock.h"
#include "Scripts/LevelEditor/Checks/LevelCheck.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"

namespace {

constexpr const char* Usage =
    R"(levelfiles FILE...   prints a line of JSON for each sketch or level file:
  faults    why it is refused; one that cannot be read has nothing else
  level     as a level file has it
  likeness  the same for boards that are alike
  kinds     the names of all that it can have
  colors    how many fall
  locked    the boosters ("in the level", "before it") of which it allows none that are there by then
)";

/// Colour wheels are named by their sides. "fan" and "creator" are no pieces.
std::set<std::string> KindsIn(const BoardProfile& board, const BoardStock& stock) {
  // A set, so a kind that occurs often is named once, and the names come out sorted.
  std::set<std::string> kinds;
  for (const BoardStock::Item& item : stock.Items()) {
    // A wheel is written out as a whole token, other pieces by the token of their kind. A piece
    // without a known kind is left out.
    if (item.piece.Type == BoardPieceType::ColorWheel)
      kinds.insert(PieceTokens::Write(item.piece));
    else if (const PlacedKind* kind = PieceTokens::KindOf(item.piece))
      kinds.emplace(kind->token);
  }
  if (!board.Fans.empty()) kinds.insert("fan");
  for (const AboveBoardPieceInfo& cover : board.AboveBoardPieces.All()) {
    if (cover.Type == BoardPieceType::BonusCreator) kinds.insert("creator");
  }
  return kinds;
}

int FallingColors(const BoardStock& stock) {
  int count = 0;
  // Goes through the indexes of `ColorProb` and adds up what `Falls` answers for the colour at
  // each.
  for (int i = 0; i < std::ssize(ColorProb()); ++i)
    count += stock.Falls(BoardPieceUtilities::ColorAtIndex(i));
  return count;
}

std::vector<std::string> LockedBoosters(const LevelProfile& level) {
  // An empty list counts as locked only if the player could have such a booster by now. With a
  // `firstLevel` of 8, an empty list is reported in level 10 but not in level 7. Boosters whose
  // `firstLevel` is 0 or less do not count, and a single allowed booster is enough to pass.
  auto isLocked = [&](const std::vector<BoosterType>& allowed, bool areBreakers) {
    return allowed.empty() && std::ranges::any_of(BoosterTraits::All(), [&](const auto& booster) {
             return booster.IsBreaker() == areBreakers && booster.firstLevel > 0 &&
                    booster.firstLevel <= level.SingleLevelData.LevelID;
           });
  };
  std::vector<std::string> locked;
  // `AllowedBoosters` is compared with the breakers, `PrelevelBoosters` with all other boosters.
  if (isLocked(level.AllowedBoosters, true)) locked.emplace_back("in the level");
  if (isLocked(level.PrelevelBoosters, false)) locked.emplace_back("before it");
  return locked;
}

// The `try` spans the whole function, so an exception at any step gives an object with `faults`
// alone, and the files after this one are still described.
Value Describe(const std::string& path) try {
  const LevelProfile level = SketchFile::ReadAnyLevel(path);
  // Fans, covers and the likeness are taken from the first board, while the stock is made from the
  // whole `SingleLevelData`.
  const BoardProfile& board = level.SingleLevelData.FirstBoard();
  const BoardStock stock(level.SingleLevelData);
  std::vector<std::string> faults = LevelCheck::FaultsOf(level);
  std::set<std::string> kinds = KindsIn(board, stock);
  std::vector<std::string> locked = LockedBoosters(level);
  return ValueMap{{"faults", Value::List(faults.begin(), faults.end())},
                  {"level", ParseJson(LevelDataParser::GetLevelString(level))},
                  {"likeness", LevelCheck::LikenessOf(board)},
                  {"kinds", Value::List(kinds.begin(), kinds.end())},
                  {"colors", FallingColors(stock)},
                  {"locked", Value::List(locked.begin(), locked.end())}};
} catch (const std::exception& fault) {
  return ValueMap{{"faults", Value::MakeList({fault.what()})}};
}

}  // namespace

int main(int count, char** words) {
  // Only the first word is tested for a dash; later ones are taken as paths. Usage returns 2 if
  // there were no words and 0 if it was asked for.
  if (count < 2 || words[1][0] == '-') {
    std::printf("%s", Usage);
    return count < 2 ? 2 : 0;
  }
  // The lines come in the order of the paths. Faults do not change the exit code, so the caller
  // must read them from the JSON.
  for (int i = 1; i < count; ++i) std::printf("%s\n", WriteJson(Describe(words[i])).c_str());
  return 0;
}
