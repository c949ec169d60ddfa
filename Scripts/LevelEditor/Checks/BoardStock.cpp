#include "Scripts/LevelEditor/Checks/BoardStock.h"

#include <algorithm>

#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

using PieceRecords = std::vector<BoardPieceInfo>;

/// What a piece holds or makes, except honey: each new cell of it raises its goal too.
PieceRecords BroughtBy(const BoardPieceInfo& piece) {
  auto times = [](int count, std::string_view token) {
    return PieceRecords(std::max(count, 0), PieceTokens::Read(token));
  };
  auto held = [&](int count) {
    return piece.PieceToCreate ? PieceRecords(count, *piece.PieceToCreate) : PieceRecords();
  };
  using enum BoardPieceType;
  switch (piece.Type) {
      // clang-format off
    case ObjectCreator:              return held(3);
    case FrostImmovable:             return held(1);
    case TwoByTwoCollectibleCreator: return times(piece.Layer, "@");
    case TwoByTwoFragmentBlocker:    return times(2, "bar");
    case TwoSlotFragmentBlocker:     return times(2, "bit");
    case TwoByTwoObjectCreator:      return times(2, "oo");
    case ImmovableMovable:           return times(1, "m1");
    case ChocolateFountain:          return times(1, "choc");
    case MovableCreator:             return times(1, "corn");
    case TwoSlotColorChangerCreator: return times(1, "jaw");
    case TwoSlotGemCreator:          return {{.Color = piece.Color}};
    default:                         return {};
      // clang-format on
  }
}

/// The places of a showcase, clockwise from the top left.
constexpr BoardCoordinates ShowcasePlaces[] = {{0, 0}, {0, 1}, {-1, 1}, {-1, 0}};

}  // namespace

BoardStock::BoardStock(SingleLevelProfile level) : _level(std::move(level)) {
  for (const BoardPieceInfo& piece : Board().BoardPieces.All()) Add({piece});
  const std::vector<SpawnerInfo> spawners = Board().Spawners.All();
  for (const SpawnerInfo& spawner : spawners) AddSpawned(spawner);
  if (spawners.empty()) return;
  for (const BoardPieceInfo& piece : Board().SpawnQueue)
    Add({PlacedAt(piece, spawners[0].Row, spawners[0].Column)});
}

void BoardStock::Add(const Item& item) {
  _items.push_back(item);
  const BoardPieceInfo& piece = item.piece;
  bool isEndless = item.isEndless || PieceTokens::IsOfKindThat(piece, PlacedKind::Stays);
  bool isThrown = item.isThrown || piece.Type != BoardPieceType::FrostImmovable;
  for (const BoardPieceInfo& brought : BroughtBy(piece))
    Add({PlacedAt(brought, piece.Row, piece.Column), isEndless, isThrown});
  for (std::size_t i = 0; i < std::min(piece.StoredPieces.size(), std::size(ShowcasePlaces)); ++i) {
    auto [down, right] = ShowcasePlaces[i];
    if (const auto& stored = piece.StoredPieces[i])
      Add({PlacedAt(*stored, piece.Row + down, piece.Column + right), isEndless});
  }
}

void BoardStock::AddSpawned(const SpawnerInfo& spawner) {
  auto deliver = [&](const BoardPieceInfo& piece) {
    Add({.piece = PlacedAt(piece, spawner.Row, spawner.Column), .isEndless = true});
  };
  const std::vector<float>& weights =
      spawner.IsSpecial ? spawner.ColorWeights : Board().ColorWeights;
  for (int i = 0; i < std::ssize(weights); ++i) {
    if (weights[i] > 0) deliver({.Color = BoardPieceUtilities::ColorAtIndex(i)});
  }
  if (spawner.IsPeriodic()) {
    if (const BoardPieceInfo* piece = spawner.GetSpawnerBlockerPieceInfo()) deliver(*piece);
    return;
  }
  for (const PresetSpawn& preset : spawner.IsSpecial ? spawner.PresetPieceSpawnPercentage
                                                     : Board().PresetPieceSpawnPercentage) {
    if (preset.Value > 0) deliver(preset.Key);
  }
  // A spawner on which a collectible begins brings more of them.
  const BoardPieceInfo* first = Board().BoardPieces.At(spawner.Row, spawner.Column);
  if (first && first->Type == BoardPieceType::Collectible &&
      !BoardPieceUtilities::IsColossalCollectible(*first) &&
      Board().BoardObjectives.CollectibleMaxAllowedOnBoard > 0)
    deliver(*first);
}

BoardStock::Supply BoardStock::SupplyOf(std::string_view goalId) const {
  if (goalId == "CAGE_BLOCKER") return {CagesThatOpen()};
  if (goalId == "JELLY_BLOCKER") return {WrapperLayersInReach()};
  Supply supply;
  // Large groups make bonuses.
  supply.isEndless = goalId.starts_with("MATCH_") && !Board().Spawners.IsEmpty();
  for (const Item& item : _items) {
    const BoardPieceInfo& piece = item.piece;
    if (PieceTokens::ContentIdOf(piece) != goalId ||
        PieceTokens::IsOfKindThat(piece, PlacedKind::CountsNever))
      continue;
    if (item.isEndless || PieceTokens::IsOfKindThat(piece, PlacedKind::Stays))
      supply.isEndless = true;
    else
      supply.count += PieceTokens::IsOfKindThat(piece, PlacedKind::CountsLayers) ? piece.Layer : 1;
  }
  return supply;
}

bool BoardStock::Falls(BoardPieceColor color) const {
  return SupplyOf(BoardPieceUtilities::GetRegularPieceID(color)).isEndless;
}

int BoardStock::CagesThatOpen() const {
  return static_cast<int>(
      std::ranges::count_if(Board().AboveBoardPieces.All(), [&](const AboveBoardPieceInfo& cover) {
        const BoardPieceInfo* locked = Board().BoardPieces.At(cover.Row, cover.Column);
        return cover.Type == BoardPieceType::Cage && locked &&
               PieceTokens::IsOfKindThat(*locked, PlacedKind::OpensCage);
      }));
}

int BoardStock::WrapperLayersInReach() const {
  RecordGrid<BehindBoardPieceInfo> wrappers = Board().BehindBoardPieces;
  for (const BoardPieceInfo& piece : Board().BoardPieces.All()) {
    if (!PieceTokens::IsOfKindThat(piece, PlacedKind::Stays)) continue;
    for (auto [row, column] : CellsOf(piece)) wrappers.Clear(row, column);
  }
  int layers = 0;
  for (const BehindBoardPieceInfo& wrapper : wrappers.All()) layers += wrapper.Layer;
  return layers;
}

std::vector<BoardCoordinates> BoardStock::CellsOf(const BoardPieceInfo& piece) {
  using namespace BoardPieceUtilities;
  const int row = piece.Row, column = piece.Column;
  if (IsTwoByTwoBlocker(piece.Type))
    return {{row, column}, {row - 1, column}, {row - 1, column + 1}, {row, column + 1}};
  int further = IsTwoSlotLineBlocker(piece) ? 1 : IsMultiSlotLineBlocker(piece) ? piece.Layer : 0;
  std::vector<BoardCoordinates> cells{{row, column}};
  for (int i = 1; i <= further; ++i) {
    cells.push_back(
        {row + i * OffsetRow(piece.PieceDirection), column + i * OffsetCol(piece.PieceDirection)});
  }
  return cells;
}
