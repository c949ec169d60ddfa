#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Animator;
class Board;

/// Stands beside a row. After each turn, pushes the pieces up to the first gap by one cell. Without
/// a gap, the last piece comes round to the front.
class FanBlocker : public Component {
  FIELDS(Component, _animator)

 public:
  static constexpr float PushDelay = 0.1f, PushDuration = 0.35f;

  void Init(Ref<Board> board, const FanInfo& info);
  /// Returns the seconds from now to the end of the push, 0 if nothing can move.
  float PushPieces(float delay);

  Ref<Board> GameBoard;
  FanInfo Info;

 protected:
  void OnDeactivated() override;

 private:
  bool BlowsRight() const { return Info.Direction == Direction::Right; }
  /// From the fan outwards. Empty if one of them cannot be pushed.
  Pieces PiecesInTheWind() const;
  Task<> Push(float delay);
  void MoveOn(const Ref<BoardBaseObject>& piece);
  Ref<Slot> GetNextAvailableSlot(const Slot& slot) const;
  void TeleportEdgePiece(BoardBaseObject& piece, const Slot& nextSlot) const;
  Task<> FanEffect(float delay);

  Ref<Animator> _animator;
  Pieces _piecesPushed;
};
