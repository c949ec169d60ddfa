#include "Scripts/Board/Pieces/Boosters/Breaker.h"

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

void AddToCurrentMatches(const Ref<BoardBaseObject>& boosterPiece) {
  auto match = std::make_shared<MatchInfo>(boosterPiece, true);
  match->IsBoosterMatch = true;
  std::optional<MatchesInfo>& matches = BoardManager::Instance()->CurrentMatches;
  if (!matches) matches.emplace();
  matches->AddMatchInfo(match);
}

}  // namespace

bool Breaker::IsKind(BoosterType type) {
  const BoosterTraits* traits = BoosterTraits::Find(type);
  return traits && traits->IsBreaker();
}

bool Breaker::AffectedByBooster(BoardBaseObject& piece) const {
  return Booster::AffectedByBooster(piece) && BoosterTraits::Find(Type())->target(piece);
}

Task<bool> Breaker::ExecuteBooster(Pieces targets, BoardCoordinates cell) {
  if (targets.size() != 1 || !targets[0] || !AffectedByBooster(*targets[0])) co_return false;
  Ref<BoardBaseObject> piece = CreateBoosterPiece(*targets[0], cell);
  if (!piece) co_return false;
  AddToCurrentMatches(piece);
  Events::Raise(
      BoosterEvent{.Event = BoosterEvent::EventType::BOOSTER_EXECUTED, .BoosterType = Type()});
  RequestUseBooster();
  co_return true;
}

Ref<BoardBaseObject> Breaker::CreateBoosterPiece(const BoardBaseObject& target,
                                                 BoardCoordinates cell) const {
  BoardPieceColor color = target.Info.Color;
  BoardPieceInfo info{
      .Type = BoardPieceType::Booster,
      .Color = BoardPieceUtilities::IsRegularColor(color) ? color : BoardPieceColor::RandomColor,
      .IsMovable = false};
  Ref<BoardManager> manager = BoardManager::Instance();
  Ref<BoardBaseObject> piece =
      manager->CreateBoosterPiece(Type(), PlacedAt(info, cell.row, cell.column), false);
  if (piece) piece->Object()->SetPosition(manager->GetBoardPosition(cell.row, cell.column));
  return piece;
}
