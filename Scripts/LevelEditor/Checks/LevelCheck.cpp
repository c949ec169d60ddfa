#include "Scripts/LevelEditor/Checks/LevelCheck.h"

#include <algorithm>
#include <map>
#include <set>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Checks/BoardStock.h"
#include "Scripts/LevelEditor/Checks/CollectibleWays.h"
#include "Scripts/LevelEditor/Checks/LevelUnitTests.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

namespace {

constexpr int LongestBoardSide = 9, MostGoals = 4, KeysOfBox = 4;

std::string CellName(int row, int column) { return Format("row {0}, column {1}", row, column); }

std::vector<BoardPieceColor> ColorsNeededBy(const BoardPieceInfo& piece) {
  using enum BoardPieceType;
  using enum BoardPieceColor;
  switch (piece.Type) {
    case ColorMatchable:
    case GemCollector:
    case TwoByTwoColorImmovable:
      return {piece.Color};
    case DualColorMovable:
      return {piece.Color, piece.SecondaryColor};
    case ColorWheel:
      return BoardPieceUtilities::GetColorByOrder(std::clamp(piece.Layer, 5, 6));
    case TwoByTwoColorWheel:
      return {Red, Yellow, Green, Blue};
    default:
      return {};
  }
}

/// Collects the faults of one level.
class Inspection {
 public:
  explicit Inspection(const SingleLevelProfile& level)
      : _level(level), _board(level.FirstBoard()), _stock(level) {}

  std::vector<std::string> Faults() && {
    if (std::max(_board.RowCount, _board.ColumnCount) > LongestBoardSide)
      Refuse(Format("The board is larger than {0} x {0}", LongestBoardSide));
    CheckGoals();
    CheckCells();
    CheckFans();
    CheckHoney();
    for (const BoardStock::Item& item : _stock.Items()) {
      CheckRecord(item.piece);
      CheckColors(item.piece);
      if (item.piece.Type == BoardPieceType::TwoByTwoReverseBlocker) CheckKeys(item.piece);
      if (item.piece.Type == BoardPieceType::Collectible) CheckWays(item);
    }
    return std::move(_faults);
  }

 private:
  void Refuse(std::string fault) {
    if (std::ranges::count(_faults, fault) == 0) _faults.push_back(std::move(fault));
  }
  void Refuse(const BoardPieceInfo& piece, const std::string& what) {
    Refuse(Format("{0} at {1} {2}", PieceTokens::Write(piece), CellName(piece.Row, piece.Column),
                  what));
  }
  bool IsVisible(int row, int column) const {
    const SlotInfo* slot = _board.Slots.At(row, column);
    return slot && !slot->Invisible;
  }

  void CheckGoals() {
    const ObjectiveCounts& goals = _board.BoardObjectives.Objectives;
    if (_level.GameType == GameMode::None) Refuse("The level has no mode");
    if (goals.Size() > MostGoals) Refuse(Format("There are more than {0} goals", MostGoals));
    for (const auto& [id, count] : goals) {
      BoardStock::Supply supply = _stock.SupplyOf(id);
      supply.count -= CollectiblesLeftOut(id);
      if (count < 1 || !supply.Reaches(count)) {
        Refuse(Format("The goal {0} asks for {1}, and the board supplies {2}", id, count,
                      supply.isEndless ? "it without end" : ToText(supply.count)));
      }
      if (BoardPieceUtilities::IsCollectiblePieceID(id) && _level.GameType != GameMode::Collection)
        Refuse(Format("The goal {0} needs the mode Collection", id));
    }
  }

  /// The placed collectibles beyond `CollectibleInitalCount`, which the level leaves out.
  int CollectiblesLeftOut(const std::string& id) const {
    auto placed = std::ranges::count_if(_board.BoardPieces.All(), [&](const BoardPieceInfo& piece) {
      return piece.Type == BoardPieceType::Collectible &&
             !BoardPieceUtilities::IsColossalCollectible(piece) &&
             PieceTokens::ContentIdOf(piece) == id;
    });
    return std::max(static_cast<int>(placed) - _board.BoardObjectives.CollectibleInitalCount, 0);
  }

  void CheckCells() {
    std::set<std::pair<int, int>> taken;
    for (const BoardPieceInfo& piece : _board.BoardPieces.All()) {
      if (piece.Type == BoardPieceType::FrostBerry) Refuse(piece, "belongs inside frost");
      for (auto [row, column] : BoardStock::CellsOf(piece)) {
        if (!IsVisible(row, column))
          Refuse(piece, "lacks a cell at " + CellName(row, column));
        else if (!taken.emplace(row, column).second)
          Refuse("Two pieces overlap at " + CellName(row, column));
      }
    }
    for (const AboveBoardPieceInfo& cover : _board.AboveBoardPieces.All()) {
      if (!IsVisible(cover.Row, cover.Column))
        Refuse(
            Format("{0} lacks its cell at {1}", cover.Name(), CellName(cover.Row, cover.Column)));
    }
  }

  void CheckFans() {
    std::set<int> rows;
    for (const FanInfo& fan : _board.Fans) {
      bool blowsRight = fan.Column == 1;
      int edge = blowsRight ? 0 : _board.ColumnCount - 1;
      bool isInPlace = (blowsRight || fan.Column == edge - 1) && IsVisible(fan.Row, fan.Column) &&
                       fan.Direction == (blowsRight ? Direction::Right : Direction::Left) &&
                       !_board.Slots.At(fan.Row, edge);
      if (!isInPlace) {
        Refuse(
            Format("The fan at {0} must blow inwards, onto a cell, from the first or last column",
                   CellName(fan.Row, fan.Column)));
      }
      if (!rows.insert(fan.Row).second) Refuse(Format("Row {0} has two fans", fan.Row));
    }
  }

  /// Honey must not grow under a bonus creator: new honey raises the goal, but the creator replaces
  /// it, so the goal is never met.
  void CheckHoney() {
    if (!_board.BoardObjectives.Objectives.Contains(Constants::HoneyGoalContentId)) return;
    std::vector<BoardCoordinates> grown;
    for (const BoardStock::Item& item : _stock.Items()) {
      if (item.piece.Type == BoardPieceType::Spreader ||
          item.piece.Type == BoardPieceType::SpreaderBase)
        grown.push_back({item.piece.Row, item.piece.Column});
    }
    for (std::size_t i = 0; i < grown.size(); ++i) {
      auto [row, column] = grown[i];
      const AboveBoardPieceInfo* cover = _board.AboveBoardPieces.At(row, column);
      if (cover && cover->Type == BoardPieceType::BonusCreator)
        Refuse("Honey can grow under the bonus creator at " + CellName(row, column));
      for (BoardCoordinates next : {BoardCoordinates{row + 1, column},
                                    {row - 1, column},
                                    {row, column + 1},
                                    {row, column - 1}}) {
        if (IsVisible(next.row, next.column) && std::ranges::count(grown, next) == 0)
          grown.push_back(next);
      }
    }
  }

  void CheckRecord(const BoardPieceInfo& piece) {
    const PlacedKind* kind = PieceTokens::KindOf(piece);
    if (!kind) return Refuse(piece, "is no piece that can be placed");
    if (piece.Layer < kind->layers.least || piece.Layer > kind->layers.most)
      Refuse(piece, "has a number that its kind cannot have");
    if (kind->Has(PlacedKind::HoldsOne) && !piece.PieceToCreate) Refuse(piece, "holds nothing");
    bool isDrawn = piece.Color == BoardPieceColor::RandomColor;
    bool hasSecond = BoardPieceUtilities::IsRegularColor(piece.SecondaryColor) &&
                     piece.SecondaryColor != piece.Color;
    if (kind->Has(PlacedKind::TwoColors) && !isDrawn && !hasSecond)
      Refuse(piece, "needs two different colours");
    if (!kind->Has(PlacedKind::OneColor | PlacedKind::TwoColors) && isDrawn)
      Refuse(piece, "would be given a colour, which its kind has not");
  }

  void CheckColors(const BoardPieceInfo& piece) {
    for (BoardPieceColor color : ColorsNeededBy(piece)) {
      if (BoardPieceUtilities::IsRegularColor(color) && !_stock.Falls(color))
        Refuse(piece, Format("needs {0}, which never falls", color));
    }
  }

  void CheckKeys(const BoardPieceInfo& box) {
    int keysToSpare = 0;
    for (const BoardStock::Item& item : _stock.Items()) {
      const BoardPieceInfo& piece = item.piece;
      if (piece.Layer != box.Layer) continue;
      if (piece.Type == BoardPieceType::ReverseBlockerKey && item.isEndless) return;
      if (piece.Type == BoardPieceType::ReverseBlockerKey) ++keysToSpare;
      if (piece.Type == box.Type) keysToSpare -= KeysOfBox;
    }
    if (keysToSpare < 0) Refuse(box, Format("has fewer than {0} keys", KeysOfBox));
  }

  /// A collectible that flies out of another piece lands on a spawner, if possible on one that
  /// brings collectibles.
  void CheckWays(const BoardStock::Item& collectible) {
    if (!collectible.isThrown) {
      if (collectible.isEndless) CheckArrival(collectible.piece);
      return CheckWay(collectible.piece);
    }
    std::vector<SpawnerInfo> spawners = _board.Spawners.All();
    auto bringsOthers = [&](const SpawnerInfo& spawner) {
      const BoardPieceInfo* first = _board.BoardPieces.At(spawner.Row, spawner.Column);
      return !first || first->Type != BoardPieceType::Collectible;
    };
    if (!std::ranges::all_of(spawners, bringsOthers)) std::erase_if(spawners, bringsOthers);
    for (const SpawnerInfo& spawner : spawners)
      CheckWay(PlacedAt(collectible.piece, spawner.Row, spawner.Column));
  }

  /// Refuses endless collectibles at a collector: the board would never come to rest.
  void CheckArrival(const BoardPieceInfo& collectible) {
    if (_board.Collectors.At(collectible.Row, collectible.Column))
      Refuse(collectible, "comes out of a spawner into a collector, one after another");
  }

  void CheckWay(const BoardPieceInfo& collectible) {
    if (!CollectibleWays::EndsInCollector(_board, collectible))
      Refuse(collectible, "has no collector on its way");
    if (!BoardPieceUtilities::IsColossalCollectible(collectible)) return;
    if (auto cell = CollectibleWays::GapBelow(_board, collectible)) {
      Refuse(collectible, "has a portal, sponge or invisible cell below it, at " +
                              CellName(cell->row, cell->column));
    }
  }

  const SingleLevelProfile& _level;
  const BoardProfile& _board;
  const BoardStock _stock;
  std::vector<std::string> _faults;
};

/// What is on each cell, without left and right, so that mirrored boards give the same words.
std::map<std::pair<int, int>, std::string> CellWords(const BoardProfile& board) {
  std::map<std::pair<int, int>, std::string> words;
  for (const SlotInfo& slot : board.Slots.All())
    words[{slot.Row, slot.Column}] = slot.Invisible ? "~" : ".";
  for (BoardPieceInfo piece : board.BoardPieces.All()) {
    std::vector<BoardCoordinates> cells = BoardStock::CellsOf(piece);
    if (piece.PieceDirection == BoardPieceDirection::Left)
      piece.PieceDirection = BoardPieceDirection::Right;
    piece.StoredPieces.clear();
    for (auto [row, column] : cells) words[{row, column}] += PieceTokens::Write(piece);
  }
  for (const BehindBoardPieceInfo& wrapper : board.BehindBoardPieces.All())
    words[{wrapper.Row, wrapper.Column}] += Format("/{0}", wrapper.Layer);
  for (const AboveBoardPieceInfo& cover : board.AboveBoardPieces.All())
    words[{cover.Row, cover.Column}] += Format("[{0}{1}]", cover.Name(), cover.Layer);
  for (const FanInfo& fan : board.Fans) words[{fan.Row, fan.Column}] += "=";
  for (const PortalInfo& portal : board.Portals) {
    words[{portal.InletRow, portal.InletColumn}] += ">";
    words[{portal.OutletRow, portal.OutletColumn}] += "<";
  }
  return words;
}

}  // namespace

std::vector<std::string> LevelCheck::FaultsOf(const LevelProfile& level) {
  if (level.SingleLevelData.LevelBoards.empty()) return {"The level has no board"};
  LevelUnitTests::RunTests(level);
  std::vector<std::string> faults = LevelUnitTests::Errors;
  for (std::string& fault : Inspection(level.SingleLevelData).Faults())
    faults.push_back(std::move(fault));
  return faults;
}

std::string LevelCheck::LikenessOf(const BoardProfile& board) {
  auto words = CellWords(board);
  std::string asDrawn, mirrored;
  for (int row = 0; row < board.RowCount; ++row) {
    for (int column = 0; column < board.ColumnCount; ++column) {
      asDrawn += words[{row, column}] + " ";
      mirrored += words[{row, board.ColumnCount - 1 - column}] + " ";
    }
    asDrawn += "\n";
    mirrored += "\n";
  }
  return std::min(asDrawn, mirrored);
}
