#pragma once

#include <vector>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/PieceKinds.h"
#include "Scripts/Board/Model/UniqueList.h"

class Bolt;

/// Shoots bolts from one cell to pieces, one after another.
class PointToPointSystem : public SceneSingleton<PointToPointSystem> {
  FIELDS(SceneSingleton<PointToPointSystem>)

 public:
  /// Shoots no bolt at the origin itself. Unused bolts go back to their pool.
  void PerformArcEffect(BoardPieceColor color, const std::vector<Ref<Bolt>>& bolts,
                        BoardCoordinates origin, const Pieces& gems);

 private:
  struct Shot {
    Ref<Bolt> bolt;
    Vector3 target;
  };
  Task<> DoBolt(BoardPieceColor color, Vector3 origin, std::vector<Shot> shots);
};
