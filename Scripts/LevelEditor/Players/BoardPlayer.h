#pragma once

#include <memory>
#include <optional>
#include <random>

#include "Engine/Data/Enum.h"
#include "Scripts/Board/Model/Directions.h"

class Board;
class ObjectiveCounts;

ENUM(PlayerKind, Careful, Careless)

/// Plays in a person's place, for tools and tests. It has a source of chance of its own, uses no
/// boosters and never looks at the moves that are left, so it plays the same with more of them.
class BoardPlayer {
 public:
  static std::unique_ptr<BoardPlayer> Create(PlayerKind kind, int seed);
  explicit BoardPlayer(int seed) : _chance(seed) {}
  virtual ~BoardPlayer() = default;

  /// For a board that waits for a tap; none when it has no move.
  virtual std::optional<BoardCoordinates> ChooseTap(const Board& board,
                                                    const ObjectiveCounts& goals) = 0;

 protected:
  /// From 0 up to, not including, `count`.
  std::size_t Draw(std::size_t count) { return _chance() % count; }

 private:
  std::mt19937 _chance;
};
