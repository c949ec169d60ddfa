#include "Scripts/LevelEditor/Players/BoardAppraisal.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/PieceTraits.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/CageBlocker.h"
#include "Scripts/LevelEditor/Players/PieceLore.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

namespace Worth {

constexpr float AnyPiece = 0.1f, WantedColor = 1, PieceForIdleJar = 0.3f;
constexpr float GoalHit = 3, WrapperHit = 2, ObstacleHit = 0.8f;
/// The second is shared among the steps that are left.
constexpr float StepOfCollectible = 2, ArrivalOfCollectible = 3;
constexpr float Rocket = 3, Bomb = 5, ColorBonus = 7;
/// Factors for what only further moves can reach.
constexpr float OfHeld = 0.8f, OfCovered = 0.8f;
constexpr float OfStirred = 0.1f, OfKept = 0.5f;

}  // namespace Worth

float UrgencyOf(const ObjectiveCounts& goals) {
  constexpr float WorkOfLastMoves = 12, StepsOfCollectible = 3;
  float work = 0;
  for (const auto& [goal, left] : goals) {
    float each = BoardPieceUtilities::IsRegularPieceID(goal) ? Worth::WantedColor
                 : BoardPieceUtilities::IsCollectiblePieceID(goal)
                     ? StepsOfCollectible * Worth::StepOfCollectible
                     : Worth::GoalHit;
    work += each * left;
  }
  return 1 + WorkOfLastMoves / std::max(work, 1.f);
}

float WorthOfOwning(BoardPieceType type) {
  switch (type) {
    case BoardPieceType::HMatchFour:
    case BoardPieceType::VMatchFour:
      return Worth::Rocket;
    case BoardPieceType::MatchL:
      return Worth::Bomb;
    case BoardPieceType::MatchFive:
      return Worth::ColorBonus;
    default:
      return 0;
  }
}

bool IsEachHitCounted(const BoardPieceInfo& piece) {
  bool givesForEver = PieceTokens::IsOfKindThat(piece, PlacedKind::Stays) &&
                      !PieceTokens::IsOfKindThat(piece, PlacedKind::CountsNever);
  return givesForEver || PieceTokens::IsOfKindThat(piece, PlacedKind::CountsLayers);
}

/// Finishing a piece is better than beginning another one, unless each hit counts for its goal.
float ProgressFactor(BoardBaseObject& piece, const PieceLore& lore) {
  const auto* layered = piece.As<MultiLayeredBlocker>();
  if (!layered || IsEachHitCounted(piece.Info)) return 1;
  int taken = layered->OriginalLayerCount() - layered->CurrentLayer();
  return lore.Has(PieceLore::NeedsARun) ? 0.6f + 0.8f * taken : 1 + 0.05f * taken;
}

}  // namespace

template <class Visit>
void BoardAppraisal::ForEachCell(Visit visit) {
  for (int row = 0; row < Rows; ++row) {
    for (int column = 0; column < Columns; ++column) visit(row, column);
  }
}

/// Visits the other pieces on the way down, through portals and as far as a collector, until
/// `visit` returns false.
template <class Visit>
void BoardAppraisal::ForEachBelow(const BoardBaseObject& piece, Visit visit) {
  Ref<Slot> slot = _board.GetSlot(piece.Info.Row, piece.Info.Column);
  for (std::size_t step = 0; slot && step < _cells.size(); ++step) {  // portals may form a ring
    Cell& cell = CellAt(slot->Info.Row, slot->Info.Column);
    if (cell.piece && cell.piece != &piece && !slot->PassThrough && !visit(cell)) return;
    if (_board.GetCollector(slot->Info.Row, slot->Info.Column)) return;
    slot = slot->Tunnel && !slot->Tunnel->IsOutlet
               ? _board.GetSlot(slot->Tunnel->TunneledRow, slot->Tunnel->TunneledColumn)
               : _board.GetSlot(*slot, Side::Bottom);
  }
}

BoardAppraisal::BoardAppraisal(const Board& board, const ObjectiveCounts& goals)
    : Rows(board.RowCount),
      Columns(board.ColCount),
      _board(board),
      _goals(goals),
      _urgency(UrgencyOf(goals)),
      _cells(Rows * Columns) {
  for (int index = 0; index < std::ssize(_ofColor); ++index) {
    std::string goal =
        BoardPieceUtilities::GetRegularPieceID(BoardPieceUtilities::ColorAtIndex(index));
    _ofColor[index] = goals.CountOf(goal) > 0 ? _urgency * Worth::WantedColor : 0;
  }
  ForEachCell([this](int row, int column) {
    Cell& cell = CellAt(row, column);
    cell.target = row * Columns + column;
    cell.piece = _board.GetPiece(row, column).OrNull();
    if (cell.piece) cell.lore = PieceLore::Of(cell.piece->Info.Type);
    NoteWrapper(row, column);
  });
  ForEachCell([this](int row, int column) {
    BoardBaseObject* piece = CellAt(row, column).piece;
    if (!piece || piece->Info.Row != row || piece->Info.Column != column) return;
    if (BoardPieceUtilities::IsBonusPiece(piece->Info.Type) && !piece->IsCaged)
      _bonuses.push_back({row, column});
    if (piece->Info.Type == BoardPieceType::GemCollector) NoteJar(*piece);
    if (piece->Info.Type == BoardPieceType::Collectible) NoteCollectible(*piece);
  });
  ForEachCell([this](int row, int column) { AppraiseHit(row, column); });
  ForEachCell([this](int row, int column) { NoteSurroundings(row, column); });
}

const BoardAppraisal::Cell* BoardAppraisal::At(BoardCoordinates cell) const {
  return _board.Contains(cell.row, cell.column) ? &_cells[cell.row * Columns + cell.column]
                                                : nullptr;
}

float BoardAppraisal::OfMaking(BoardPieceType bonus) const {
  return OfOwning(bonus) + 2 * OfGoalHit(PieceTokens::ContentIdOf({.Type = bonus}));
}

/// The more bonuses there are, the less one of them matters.
float BoardAppraisal::OfOwning(BoardPieceType bonus) const {
  constexpr float SoManyHalveIt = 4;
  return WorthOfOwning(bonus) / (1 + _bonuses.size() / SoManyHalveIt);
}

float BoardAppraisal::OfGoalHit(std::string_view goal) const {
  return _goals.CountOf(goal) > 0 ? _urgency * Worth::GoalHit : 0;
}

void BoardAppraisal::NoteWrapper(int row, int column) {
  Ref<BehindBoardBaseObject> wrapper = _board.GetBehindBoardPiece(row, column);
  if (wrapper && _goals.CountOf(wrapper->GetObjectiveName()) > 0)
    CellAt(row, column).vacated += _urgency * Worth::WrapperHit;
}

void BoardAppraisal::NoteJar(BoardBaseObject& jar) {
  if (!BoardPieceUtilities::IsRegularColor(jar.Info.Color)) return;
  bool isGoal = _goals.CountOf(jar.GetObjectiveName()) > 0;
  float& ofColor = _ofColor[BoardPieceUtilities::IndexOfColor(jar.Info.Color)];
  ofColor = std::max(ofColor, isGoal ? Worth::WantedColor : Worth::PieceForIdleJar);
}

void BoardAppraisal::NoteCollectible(const BoardBaseObject& collectible) {
  if (collectible.IsCaged || _goals.CountOf(collectible.GetObjectiveName()) <= 0) return;
  if (collectible.Info.SubType() == BoardPieceSubType::ClimbingCollectible)
    return NoteClimber(collectible);
  std::vector<Cell*> way;
  ForEachBelow(collectible, [&](Cell& cell) {
    way.push_back(&cell);
    return true;
  });
  for (Cell* cell : way)
    cell->vacated +=
        _urgency * (Worth::StepOfCollectible + Worth::ArrivalOfCollectible / way.size());
}

/// A climber rises by itself past movable pieces. It must not fall, and fixed pieces above it must
/// be cleared.
void BoardAppraisal::NoteClimber(const BoardBaseObject& climber) {
  float step = _urgency * Worth::StepOfCollectible;
  ForEachBelow(climber, [step](Cell& cell) {
    if (cell.lore && cell.lore->Has(PieceLore::Deaf)) return cell.piece->Info.IsMovable;
    cell.vacated -= 2 * step;
    return cell.piece->Info.IsMovable;
  });
  int column = climber.Info.Column;
  for (int row = climber.Info.Row + 1; row < Rows; ++row) {
    Cell& cell = CellAt(row, column);
    const BoardPieceInfo* above = cell.piece ? &cell.piece->Info : nullptr;
    if (above && (!above->IsMovable || BoardPieceUtilities::IsTwoSlotMovable(*above)))
      cell.vacated += 2 * step;
    if (_board.GetCollector(row, column)) return;
  }
}

void BoardAppraisal::AppraiseHit(int row, int column) {
  Cell& cell = CellAt(row, column);
  if (!cell.piece) cell.hit = cell.vacated;
  if (!cell.lore) return;
  PieceTraits::Family family = PieceTraits::Of(cell.lore->kind).family;
  if (family == PieceTraits::Family::Special) return AppraiseBlocker(row, column);
  cell.hit = cell.vacated + (family == PieceTraits::Family::Bonus ? OfSpending(*cell.piece)
                                                                  : OfClearing(cell.piece->Info));
}

/// A blocker that no group touches may get one when the pieces around it change. Next to a closed
/// blocker, a group is better kept until that opens.
void BoardAppraisal::NoteSurroundings(int row, int column) {
  const Cell& blocker = CellAt(row, column);
  if (!blocker.lore || !BoardPieceUtilities::IsAffectedByAdjcentMatch(blocker.lore->kind)) return;
  bool waits = !blocker.lore->Takes(*blocker.piece, BoardPieceColor::NoColor);
  if (waits && !blocker.lore->Has(PieceLore::OpensAgain)) return;
  auto isLoose = [this](BoardCoordinates place) {
    const Cell* cell = At(place);
    return cell && cell->piece && cell->piece->Info.IsMovable;
  };
  for (BoardCoordinates place : Beside({row, column})) {
    if (waits && isLoose(place))
      CellAt(place.row, place.column).stirred -= Worth::OfKept * blocker.hit;
    for (; !waits && isLoose(place); --place.row) {
      float& stirred = CellAt(place.row, place.column).stirred;
      stirred = std::max(stirred, Worth::OfStirred * blocker.hit);
    }
  }
}

float BoardAppraisal::OfClearing(const BoardPieceInfo& piece) const {
  float worth = Worth::AnyPiece;
  if (BoardPieceUtilities::IsRegularColor(piece.Color))
    worth += _ofColor[BoardPieceUtilities::IndexOfColor(piece.Color)];
  if (piece.Type == BoardPieceType::ColorChangingBlocker)
    worth += OfGoalHit(BoardPieceUtilities::COLOR_CHANGER_OBJECTIVE_NAME);
  return worth;
}

/// A bonus that is fired is gone, unless a creator over it brings the next one.
float BoardAppraisal::OfSpending(const BoardBaseObject& bonus) const {
  bool comesAgain = _board.GetAboveBoardPiece(bonus.Info.Row, bonus.Info.Column) != nullptr;
  return 2 * OfGoalHit(bonus.GetObjectiveName()) - (comesAgain ? 0 : OfOwning(bonus.Info.Type));
}

void BoardAppraisal::AppraiseBlocker(int row, int column) {
  Cell& cell = CellAt(row, column);
  BoardBaseObject& piece = *cell.piece;
  if (piece.IsCaged && PieceTokens::IsOfKindThat(piece.Info, PlacedKind::OpensCage)) {
    cell.hit = OfCageHit(cell);
    return;
  }
  const auto* parts = piece.As<IMultiSlotMatched>();
  if (parts && !parts->CanMatchAtSlot(row, column)) return;
  if (!parts) cell.target = piece.Info.Row * Columns + piece.Info.Column;
  float vacated = cell.vacated;
  for (const Ref<Slot>& slot : piece.OccupiedSlots)
    vacated = std::max(vacated, CellAt(slot->Info.Row, slot->Info.Column).vacated);
  cell.hit = OfBlockerHit(piece, *cell.lore, vacated);
}

float BoardAppraisal::OfCageHit(const Cell& cell) const {
  Ref<AboveBoardBaseObject> above =
      _board.GetAboveBoardPiece(cell.piece->Info.Row, cell.piece->Info.Column);
  const CageBlocker* cage = above ? above->As<CageBlocker>() : nullptr;
  if (!cage) return 0;
  bool countsNow = cage->CurrentLayer() == cage->Info.Layer;
  return Worth::ObstacleHit + (countsNow ? OfGoalHit(cage->GetObjectiveName()) : 0) +
         Worth::OfCovered * (OfGoalHit(cell.piece->GetObjectiveName()) + cell.vacated);
}

float BoardAppraisal::OfBlockerHit(BoardBaseObject& piece, const PieceLore& lore,
                                   float vacated) const {
  if (lore.Has(PieceLore::Deaf)) return 0;
  float worth = std::max(OfGoalHit(piece.ContentID()), OfBrought(piece.Info));
  if (!PieceTokens::IsOfKindThat(piece.Info, PlacedKind::Stays))
    worth += Worth::ObstacleHit + Worth::OfCovered * vacated;
  return (worth + lore.worth) * ProgressFactor(piece, lore);
}

/// The best of what a piece makes or holds, and of what that holds in turn.
float BoardAppraisal::OfBrought(const BoardPieceInfo& holder) const {
  float best = 0;
  if (const PieceLore* lore = PieceLore::Of(holder.Type); lore && !lore->brings.empty())
    best = OfGoalHit(Format(lore->brings, BoardPieceUtilities::GetColorID(holder.Color)));
  auto weigh = [&](const BoardPieceInfo::Inner& held) {
    if (!held) return;
    best = std::max({best, OfGoalHit(PieceTokens::ContentIdOf(*held)), OfBrought(*held),
                     WorthOfOwning(held->Type) / 2});
  };
  weigh(holder.PieceToCreate);
  std::ranges::for_each(holder.StoredPieces, weigh);
  return Worth::OfHeld * best;
}
