#pragma once

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"

// What a level puts on cells besides pieces, and the grid for each layer.

/// A cell that belongs to the board.
struct SlotInfo : ObjectInfo {
  Gravity GravityDirection = Gravity::Down;
  bool Invisible = false;  ///< pieces fall through it

  std::string Name() const { return "Slot"; }

  RECORD(Named(GravityDirection, "GD"), Named(Invisible, "In"))
};

struct SpawnerInfo : ObjectInfo {
  bool IsSpecial = false;                 ///< draws from its own tables, not from the board's
  std::vector<float> ColorWeights;        ///< of a special spawner
  SpawnTable PresetPieceSpawnPercentage;  ///< of a special or periodic spawner
  int SpawnerBlockerRate = 0;             ///< every Nth spawn is a preset piece; 0 for none

  std::string Name() const { return "Spawner"; }
  bool IsPeriodic() const { return SpawnerBlockerRate >= 1; }
  /// All colours alike, after a warning, if none has a weight.
  ColorProb GetColorCumulativeProb() const;
  SpawnTable GetSpawnCumulativeProb() const {
    return CumulativeSpawnProb(PresetPieceSpawnPercentage);
  }
  /// What a periodic spawner delivers: the rarest of its presets. Null for other spawners.
  const BoardPieceInfo* GetSpawnerBlockerPieceInfo() const;

  RECORD(Named(IsSpecial, "Spc"), Named(ColorWeights, "CW"),
         Named(PresetPieceSpawnPercentage, "PPSP"),
         Named(SpawnerBlockerRate, "SpawnerBlockerRate").Always())
};

/// What lies under the pieces, such as a wrapper.
struct BehindBoardPieceInfo : ObjectInfo {
  int Layer = 0;
  BoardPieceType Type = BoardPieceType::Gem;
  BoardPieceColor Color = BoardPieceColor::RandomColor;

  std::string Name() const { return ToText(Type); }

  RECORD(Named(Layer, "L"), Type, Named(Color, "C"))
};

/// What lies over the pieces, such as a cage.
struct AboveBoardPieceInfo : ObjectInfo {
  int Layer = 0;
  BoardPieceType Type = BoardPieceType::Gem;
  BoardPieceInfo::Inner BonusToCreate;

  std::string Name() const { return ToText(Type); }

  RECORD(Named(Layer, "L"), Type, BonusToCreate)
};

struct CollectorInfo : ObjectInfo {
  BoardPieceType CollectingType = BoardPieceType::Gem;

  std::string Name() const { return "Collector"; }

  RECORD(Named(CollectingType, "CT"))
};

struct PortalInfo {
  static constexpr const char* InletName = "PortalInlet";
  static constexpr const char* OutletName = "PortalOutlet";

  int InletRow = 0, InletColumn = 0;
  int OutletRow = 0, OutletColumn = 0;

  RECORD(Named(InletRow, "IR").Always(), Named(InletColumn, "IC").Always(),
         Named(OutletRow, "OR").Always(), Named(OutletColumn, "OC").Always())
};

struct FanInfo : ObjectInfo {
  ::Direction Direction = ::Direction::Null;

  std::string Name() const { return "FanBlocker"; }

  RECORD(Named(Row, "Row").Always(), Named(Column, "Column").Always(),
         Named(Direction, "D").Always())
};

/// One layer of a board: at most one record per cell. Each record knows its cell.
template <class Info>
class RecordGrid {
 public:
  RecordGrid() = default;
  RecordGrid(int rows, int columns) : _rows(rows), _columns(columns), _cells(rows * columns) {}

  int RowCount() const { return _rows; }
  int ColumnCount() const { return _columns; }
  bool IsEmpty() const {
    return std::ranges::none_of(_cells, [](const auto& cell) { return cell.has_value(); });
  }

  /// Null for an empty cell, and for one outside the grid.
  const Info* At(int row, int column) const {
    if (!Contains(row, column)) return nullptr;
    const auto& cell = _cells[row * _columns + column];
    return cell ? &*cell : nullptr;
  }
  Info* At(int row, int column) { return const_cast<Info*>(std::as_const(*this).At(row, column)); }

  /// Does nothing outside the grid.
  void Set(int row, int column, Info info) {
    if (Contains(row, column))
      _cells[row * _columns + column] = PlacedAt(std::move(info), row, column);
  }
  void Clear(int row, int column) {
    if (Contains(row, column)) _cells[row * _columns + column].reset();
  }

  /// Copies of the records, row by row from the bottom left.
  std::vector<Info> All() const {
    std::vector<Info> records;
    for (const auto& cell : _cells) {
      if (cell) records.push_back(*cell);
    }
    return records;
  }

  /// Keeps the records that still lie inside.
  void Resize(int rows, int columns) {
    std::vector<Info> records = All();
    *this = RecordGrid(rows, columns);
    for (const Info& record : records) Set(record.Row, record.Column, record);
  }

 private:
  bool Contains(int row, int column) const {
    return row >= 0 && row < _rows && column >= 0 && column < _columns;
  }

  int _rows = 0, _columns = 0;
  std::vector<std::optional<Info>> _cells;
};
