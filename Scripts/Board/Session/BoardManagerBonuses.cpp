// How BoardManager makes bonus pieces and combos, and hits a cell for them.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Bonuses/BonusComboPiece.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/PieceLifting.h"

using namespace Constants;

namespace {

constexpr float GatherDuration = BonusCreationTweenOutDuration + BonusCreationTweenInDuration;
constexpr float CreationDuration = GatherDuration + BonusIntroAnimDuration;

bool IsColorBonus(BoardPieceType type) {
  return type == BoardPieceType::MatchFive || type == BoardPieceType::MatchSix;
}

BoardPieceInfo RecordOf(const BonusInfo& bonus) {
  BoardPieceInfo info{.Type = bonus.BonusType, .Color = bonus.BonusColor};
  if (IsColorBonus(bonus.BonusType))
    info.SecondaryColor = std::exchange(info.Color, BoardPieceColor::Rainbow);
  return PlacedAt(info, bonus.Row, bonus.Column);
}

Task<> ResetScaleAfterWait(float waitDuration, Ref<BoardBaseObject> piece) {
  PieceLife life(piece);
  co_await Seconds(waitDuration);
  if (!life) co_return;
  PutDown(piece);
  piece->Object()->SetLocalScale({1, 1, 1});
}

Ref<BonusComboPiece> TakeComboPiece(const Board& board, const ObjectInfo& cell) {
  Ref<Slot> slot = board.GetSlot(cell.Row, cell.Column);
  if (!slot) return nullptr;
  return BoardPoolingManager::Instance()->GetObjectFromPool<BonusComboPiece>(
      "BonusComboPiece", slot->Object()->Position());
}

}  // namespace

Task<> BoardManager::CreateBonus(BonusInfo bonusInfo, Pieces creators) {
  Ref<Board> board = CurrentBoard();
  Pieces gathering;
  Slots cells;
  for (const Ref<BoardBaseObject>& creator : creators) {
    if (!creator->IsCaged) gathering.push_back(creator);
    cells.push_back(board->GetSlot(creator->Info.Row, creator->Info.Column));
    creator->SkipEffects = true;
    co_await creator->Matched(false, GatherDuration, false);
  }
  if (Ref<BoardBaseObject> inTheWay = board->GetPiece(bonusInfo.Row, bonusInfo.Column))
    co_await inTheWay->Matched(false, 0, false);
  BoardPieceUtilities::LockSlots(cells, CreationDuration);

  Ref<BoardBaseObject> piece = CreatePiece(RecordOf(bonusInfo));
  if (!piece) co_return;
  LayoutPiece(piece, board->GetSlot(bonusInfo.Row, bonusInfo.Column));
  Lift(piece, PieceHeight::OverPieces);
  piece->Object()->SetActive(false);
  VFXManager::Instance()->BonusIntro(piece, gathering, IsColorBonus(bonusInfo.BonusType) ? 2 : 1);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::BonusCreatedByMatching,
                           .BonusTypes = {bonusInfo.BonusType}});
  Events::Raise(LevelEvent::OfPlacedBonus(bonusInfo.BonusType));
  StartRoutine([&] { return ResetScaleAfterWait(CreationDuration, piece); });
}

Task<> BoardManager::BonusMatch(Ref<Slot> slot, float visualDelay, bool matchedByBooster) {
  Ref<Board> board = CurrentBoard();
  int row = slot->Info.Row, column = slot->Info.Column;
  Ref<BoardBaseObject> piece = board->GetPiece(row, column);
  if (!piece) {
    // A piece that was cleared here has already hit what is behind it.
    Ref<BehindBoardBaseObject> behind = board->GetBehindBoardPiece(row, column);
    return behind && !slot->PieceDestroyedThisTurn ? behind->Matched(visualDelay) : DoneTask();
  }
  if (piece->IsDestroyed || !BoardPieceUtilities::ShouldAffectByBonus(piece->Info.Type))
    return DoneTask();
  if (piece->Info.Type == BoardPieceType::Gem)
    VFXManager::Instance()->PlaySound(AudioIdentifier::BASE_MATCH, visualDelay);
  return piece->Matched(row, column, visualDelay, matchedByBooster, false);
}

void BoardManager::HandleBonusComboMatch(MatchInfo& match) {
  LevelEvent played{.Type = LevelEvent::EventType::BonusPlayed};
  for (const auto& piece : match.AllMatchedPieces) played.BonusTypes.push_back(piece->Info.Type);
  Events::Raise(played);
  if (match.ComboType == ComboMatchType::None) return;

  // A colour bonus that meets another kind stays in its cell, to send its trails from there.
  bool staysInGrid = HasFlag(match.ComboType, ComboMatchType::MatchFive) &&
                     match.ComboType != ComboMatchType::MatchFive;
  Ref<BoardBaseObject> origin = match.BonusComboOrigins[0], partner = match.BonusComboOrigins[1];
  if (staysInGrid ? origin->Info.Type != BoardPieceType::MatchFive : partner == match.Origin())
    std::swap(origin, partner);

  Ref<Board> board = CurrentBoard();
  Ref<BonusComboPiece> combo = TakeComboPiece(*board, origin->Info);
  if (!combo) return;  // the two then fire one by one
  Events::Raise(
      LevelEvent{.Type = LevelEvent::EventType::ComboPlayed, .ComboType = match.ComboType});
  for (const Ref<BoardBaseObject>& merged : match.BonusComboOrigins) {
    board->DestroyPiece(merged);
    match.AllMatchedPieces.Remove(merged);
  }
  combo->Init(board, origin->Info, partner->Info, match.ComboType, false,
              staysInGrid ? origin->ContentID() : "", {origin->ContentID(), partner->ContentID()},
              !staysInGrid);
  match.SetOrigin(combo);
}

Ref<BonusComboPiece> BoardManager::CreateBonusComboPiece(const BoardPieceInfo& piece1,
                                                         const BoardPieceInfo& piece2,
                                                         ComboMatchType comboType, bool isPending,
                                                         const std::string& contentID,
                                                         std::vector<std::string> originContentIds,
                                                         bool placeholder) {
  Ref<Board> board = CurrentBoard();
  Ref<BonusComboPiece> combo = TakeComboPiece(*board, piece1);
  if (!combo) return nullptr;
  combo->Init(board, piece1, piece2, comboType, isPending, contentID, std::move(originContentIds),
              placeholder);
  if (isPending) combo->ShowIn(board->GetSlot(piece1.Row, piece1.Column));
  return combo;
}
