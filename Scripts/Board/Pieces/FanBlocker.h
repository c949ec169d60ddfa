#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"

class Board;

/// Stands beside a row and pushes its pieces along after each turn.
class FanBlocker : public Component {
  FIELDS(Component)

 public:
  void Init(const Ref<Board>& board, const FanInfo& info) { Info = info; }

  FanInfo Info;
};
