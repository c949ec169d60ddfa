#include "Scripts/Board/Pieces/Boosters/ReplacementBooster.h"

#include "Engine/Core/Chance.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

/// Unlimited kinds use the row of their limited twins.
const BoosterTraits* TraitsOf(BoosterType type) {
  return BoosterTraits::Find(Booster::NoUnlimitedAlias(type));
}

std::vector<BoardPieceType> BonusesOf(const BoosterTraits& traits) {
  if (!traits.bringsOne) return traits.bonuses;
  return {traits.bonuses[Chance::Range(0, static_cast<int>(traits.bonuses.size()))]};
}

}  // namespace

bool ReplacementBooster::IsKind(BoosterType type) {
  const BoosterTraits* traits = TraitsOf(type);
  return traits && !traits->IsBreaker();
}

Task<bool> ReplacementBooster::ExecuteBooster(Pieces, BoardCoordinates) {
  const BoosterTraits& traits = *TraitsOf(Type());
  Ref<BoardManager> manager = BoardManager::Instance();
  if (manager->CurrentBoard()->FindAllVisiblePieces(BoardPieceType::Gem).size() <
      traits.plainPiecesNeeded)
    co_return false;

  std::vector<Task<bool>> flights;
  for (BoardPieceType bonus : BonusesOf(traits))
    flights.push_back(
        manager->ReplaceRandomPiece(bonus, traits.bonusColor, BoardPieceColor::RandomColor));
  bool success = true;
  for (const Task<bool>& flight : flights) success &= co_await flight;
  if (success) RequestUseBooster();
  co_return success;
}
