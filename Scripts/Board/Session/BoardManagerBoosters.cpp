// Boosters, mostly those that need no tap: chosen before the level or won within it.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterSetWidget.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

void EnableBoosterBar(const Ref<BoardHUD>& display, bool enable) {
  if (display) display->BoosterSet()->EnableAllBoosterButtons(enable);
}

Vector3 StartOfFlights(const Ref<BoardHUD>& display) {
  if (!display) return {};
  return GameCanvas::Instance()->IsLandscape() ? display->GetQuitButtonPosition()
                                               : display->GetBoosterWidgetPosition();
}

/// None if all are caged.
Ref<BoardBaseObject> DrawFreePlainPiece(const Board& board) {
  Pieces plain = board.FindAllVisiblePieces(BoardPieceType::Gem);
  if (std::ranges::all_of(plain, [](const auto& piece) { return piece->IsCaged; })) return nullptr;
  for (;;) {
    int index = RandomNumberManager::Instance().Range(0, static_cast<int>(plain.size()), true);
    if (!plain[index]->IsCaged) return plain[index];
  }
}

}  // namespace

void BoardManager::EndAiming() {
  if (Ref<::BoardHUD> display = BoardHUD()) display->ClearTutorial();
  if (!ScrimController::Exists()) return;
  ScrimBoard(false);
  ScrimController::Instance()->ClearScrimLayers();
  ScrimController::Instance()->SkipFade();  // or the board, back below it, would flash dark
}

bool BoardManager::IsPrelevelBonusesTurn() const {
  return CurrentSession()->MovesMade() == PrelevelBoosterMovesDelay &&
         (!PrelevelBoosters.empty() || LevelExtraMoves > 0);
}

bool BoardManager::IsMidlevelBonusesTurn() const {
  return CurrentSession()->MovesMade() >= PrelevelBoosterMovesDelay &&
         !CurrentSession()->MidlevelBoosters.empty();
}

Task<> BoardManager::ExecutePrelevelBonuses() {
  if (_prelevelBoostersExecuted) co_return;
  co_await ExecuteBoosters(PrelevelBoosters);
  if (LevelExtraMoves > 0) {
    Vector3 start = BoardHUD() ? BoardHUD()->GetBoosterWidgetPosition() : Vector3();
    VFXManager::Instance()->InitHotStreakExtraMoveTween(
        start, LevelExtraMoves, [session = CurrentSession(), moves = LevelExtraMoves] {
          if (session) session->SetMoves(session->Moves() + moves);
        });
  }
  for (BoosterType booster : PrelevelBoosters) _gameRecorder->RecordPrelevelBooster(booster);
  _prelevelBoostersExecuted = true;
  co_await Delay(Constants::PrelevelBoosterTweenDuration);
}

Task<> BoardManager::ExecuteMidLevelBonuses() {
  std::vector<BoosterType> types;
  for (const auto& [type, count] : CurrentSession()->MidlevelBoosters)
    types.insert(types.end(), std::max(count, 0), type);
  co_await ExecuteBoosters(std::move(types));
  co_await Delay(Constants::PrelevelBoosterTweenDuration);
  UpdatePieceSymbolsAndHints(true);
}

/// Uses all in the same frame, once the board is at rest.
Task<> BoardManager::ExecuteBoosters(std::vector<BoosterType> types) {
  co_await Until([this] { return !CurrentBoard()->CheckAnyPieceMoving(); });
  EnableBoosterBar(BoardHUD(), false);
  std::vector<Owner<Booster>> boosters;
  std::vector<Task<>> running;
  for (BoosterType type : types) {
    Owner<Booster> booster = Booster::Create(type);
    if (!booster) continue;
    running.push_back(booster->ExecuteBooster({}, {}));
    boosters.push_back(std::move(booster));
  }
  co_await All(std::move(running));
  EnableBoosterBar(BoardHUD(), true);
}

Task<bool> BoardManager::ReplaceRandomPiece(BoardPieceType type, BoardPieceColor pieceColor,
                                            BoardPieceColor secondaryColor) {
  Ref<Board> board = CurrentBoard();
  Ref<BoardBaseObject> old = DrawFreePlainPiece(*board);
  if (!old) {
    DebugLog::LogWarning(
        Format("Cannot find a regular piece to use prelevel booster on at level {0}",
               CurrentSession()->LevelId()));
    co_return false;
  }
  int row = old->Info.Row, column = old->Info.Column;
  BoardPieceInfo info{.Type = type, .Color = pieceColor, .SecondaryColor = secondaryColor};
  Ref<BoardBaseObject> piece = CreatePiece(PlacedAt(info, row, column));
  if (!piece) co_return false;

  old->IsBeingReplaced = true;
  LayoutPiece(piece, board->GetSlot(row, column));
  if (BoardPieceUtilities::IsBonusPiece(type)) Events::Raise(LevelEvent::OfPlacedBonus(type));
  co_await VFXManager::Instance()->PrelevelBoosterEffect(piece, StartOfFlights(BoardHUD()),
                                                         piece->Object()->Position());
  board->DestroyPiece(old);
  co_return true;
}
