#include "Scripts/Board/Pieces/Boosters/ReplacementBooster.h"

#include <map>

#include "Engine/Core/Chance.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

struct Gift {
  std::vector<BoardPieceType> bonuses;
  BoardPieceColor color = BoardPieceColor::NoColor;
  std::size_t plainPiecesNeeded = 0;  ///< with fewer it does not even try
  bool isOneOfThem = false;           ///< drawn by chance
};

/// The unlimited kinds bring what their plain twins do.
const std::map<BoosterType, Gift> Gifts = {
    {BoosterType::MATCH5_RANDOM_REPLACEMENT,
     {.bonuses = {BoardPieceType::MatchFive}, .color = BoardPieceColor::Rainbow}},
    {BoosterType::MATCHL_RANDOM_REPLACEMENT, {.bonuses = {BoardPieceType::MatchL}}},
    {BoosterType::MATCH4_RANDOM_REPLACEMENT,
     {.bonuses = {BoardPieceType::HMatchFour, BoardPieceType::VMatchFour}, .plainPiecesNeeded = 2}},
    {BoosterType::MATCH4_RANDOM_REPLACEMENT_SINGLE,
     {.bonuses = {BoardPieceType::HMatchFour, BoardPieceType::VMatchFour},
      .plainPiecesNeeded = 2,
      .isOneOfThem = true}}};

std::vector<BoardPieceType> BonusesOf(const Gift& gift) {
  if (!gift.isOneOfThem) return gift.bonuses;
  return {gift.bonuses[Chance::Range(0, static_cast<int>(gift.bonuses.size()))]};
}

}  // namespace

bool ReplacementBooster::IsKind(BoosterType type) { return Gifts.contains(NoUnlimitedAlias(type)); }

Task<bool> ReplacementBooster::ExecuteBooster(Pieces, BoardCoordinates) {
  const Gift& gift = Gifts.at(NoUnlimitedAlias(Type()));
  Ref<BoardManager> manager = BoardManager::Instance();
  if (manager->CurrentBoard()->FindAllVisiblePieces(BoardPieceType::Gem).size() <
      gift.plainPiecesNeeded)
    co_return false;

  std::vector<Task<bool>> flights;
  for (BoardPieceType bonus : BonusesOf(gift))
    flights.push_back(manager->ReplaceRandomPiece(bonus, gift.color, BoardPieceColor::RandomColor));
  bool success = true;
  for (const Task<bool>& flight : flights) success &= co_await flight;
  if (success) RequestUseBooster();
  co_return success;
}
