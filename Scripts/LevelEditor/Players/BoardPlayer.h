#pragma once

#include <memory>
#include <optional>
#include <random>

#include "Engine/Data/Enum.h"
#include "Scripts/Board/Model/Directions.h"

class Board;
class ObjectiveCounts;

ENUM(PlayerKind, Careful, Careless)

/// Plays like a person, for tools and tests. It has its own random numbers, uses no boosters and
/// ignores the moves that are left, so it plays the same with more of them.
class BoardPlayer {
 public:
  static std::unique_ptr<BoardPlayer> Create(PlayerKind kind, int seed);
  explicit BoardPlayer(int seed) : _chance(seed) {}
  virtual ~BoardPlayer() = default;

  /// The board must wait for a tap. None if it has no move.
  virtual std::optional<BoardCoordinates> ChooseTap(const Board& board,
                                                    const ObjectiveCounts& goals) = 0;

 protected:
  /// At least 0, and less than `count`.
  std::size_t Draw(std::size_t count) { return _chance() % count; }

 private:
  std::mt19937 _chance;
};
