#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"

/// All pieces that a level can ever have: those that are placed, those that spawners deliver, and
/// what any of them holds or makes.
class BoardStock {
 public:
  struct Item {
    BoardPieceInfo piece;  ///< on the cell where it is placed, spawned or made
    bool isEndless = false;
    bool isThrown = false;  ///< flies from that cell to another
  };
  struct Supply {
    int count = 0;  ///< without endless pieces
    bool isEndless = false;

    bool Reaches(int wanted) const { return isEndless || count >= wanted; }
  };

  explicit BoardStock(SingleLevelProfile level);

  const std::vector<Item>& Items() const { return _items; }
  /// How often a goal can be counted.
  Supply SupplyOf(std::string_view goalId) const;
  /// Whether new pieces of the colour keep coming.
  bool Falls(BoardPieceColor color) const;

  /// The cells that a piece takes, its own first, whether or not the board has them.
  static std::vector<BoardCoordinates> CellsOf(const BoardPieceInfo& piece);

 private:
  const BoardProfile& Board() const { return _level.FirstBoard(); }
  void Add(const Item& item);
  void AddSpawned(const SpawnerInfo& spawner);
  int CagesThatOpen() const;
  int WrapperLayersInReach() const;

  SingleLevelProfile _level;
  std::vector<Item> _items;
};
