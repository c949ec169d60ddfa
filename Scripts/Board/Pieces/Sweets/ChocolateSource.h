#pragma once

#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

/// Base of the blockers whose last hit sends chocolate across the board.
class ChocolateSource : public MultiLayeredBlocker, public IBoardObjectCreator {
  FIELDS(MultiLayeredBlocker)

 public:
  std::vector<BoardPieceInfo> CreatedObjectInfos() const override { return {*Info.PieceToCreate}; }

 protected:
  void OnActivated() override {}
  void InitPieceInfo(const BoardPieceInfo& info) override;

  /// The kind, layers and direction of the chocolate. It has no colour and never moves.
  virtual BoardPieceInfo Product() const = 0;
  void Send(int count, const Vector3& from, float delay, float duration = -1) const;
};
