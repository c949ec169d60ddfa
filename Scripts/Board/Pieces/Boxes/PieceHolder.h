#pragma once

#include <string>
#include <vector>

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Session/Pools/PieceLife.h"

/// Base of blockers that hold other pieces. Shows a copy of each, and puts the real pieces on the
/// board when it breaks.
class PieceHolder : public MultiPartBlocker, public IBoardObjectCreator {
  FIELDS(MultiPartBlocker)

 public:
  std::vector<BoardPieceInfo> CreatedObjectInfos() const override { return _createdObjectInfos; }
  std::vector<std::string> CreatedObjectiveNames() const override;

 protected:
  void InitPieceInfo(const BoardPieceInfo& info) override;
  void OnDeactivated() override;
  Task<> RemoveLastLayer(float visualDelay) override;
  /// Stays, with its copies, until the real pieces are on the board.
  void ReturnToPool(float delay) override;

  /// `record` has the cell on which the piece will stand; its copy is shown at `locator`.
  void Hold(BoardPieceInfo record, const Ref<SceneObject>& locator);

  std::vector<PieceLife> _placeholders;

 private:
  void ShowCopy(const BoardPieceInfo& record, const Ref<SceneObject>& locator);

  std::vector<BoardPieceInfo> _createdObjectInfos;
  bool _isReleasing = false;
};
