#include "Scripts/Effects/Bursts/PointToPointSystem.h"

#include <algorithm>
#include <optional>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/SceneObjectUtils.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/Bolt.h"

REGISTER(PointToPointSystem)

namespace {

std::optional<Vector3> PositionOf(int row, int column) {
  if (Ref<Slot> slot = BoardManager::Instance()->CurrentBoard()->GetSlot(row, column))
    return slot->Object()->Position().Flat();
  DebugLog::LogWarning(Format("slot is null... ({0}, {1})", column, row));
  return std::nullopt;
}

std::vector<Vector3> TargetsOf(const Pieces& gems, const Vector3& origin) {
  std::vector<Vector3> targets;
  for (const Ref<BoardBaseObject>& gem : gems) {
    if (auto target = gem ? PositionOf(gem->Info.Row, gem->Info.Column) : std::nullopt)
      targets.push_back(*target);
  }
  if (auto own = std::ranges::find(targets, origin); own != targets.end()) targets.erase(own);
  return targets;
}

}  // namespace

void PointToPointSystem::PerformArcEffect(BoardPieceColor color,
                                          const std::vector<Ref<Bolt>>& bolts,
                                          BoardCoordinates origin, const Pieces& gems) {
  std::optional<Vector3> start = PositionOf(origin.row, origin.column);
  std::vector<Vector3> targets = start ? TargetsOf(gems, *start) : std::vector<Vector3>();
  std::vector<Shot> shots;
  for (std::size_t i = 0; i < bolts.size(); i++) {
    if (!bolts[i]) continue;
    SceneObjectUtils::SetSceneObjectLayerRecursively(bolts[i]->Object(),
                                                     Constants::EffectsRaycastLayerName);
    if (i < targets.size())
      shots.push_back({bolts[i], targets[i]});
    else
      BoardPoolingManager::ReturnObjectToPool(bolts[i]->Object());
  }
  if (start) StartRoutine(&PointToPointSystem::DoBolt, color, *start, std::move(shots));
}

Task<> PointToPointSystem::DoBolt(BoardPieceColor color, Vector3 origin, std::vector<Shot> shots) {
  // Times count from the first shot, because each wait is rounded up to a frame, and the board does
  // not wait for the bolts.
  double due = Clock::Now();
  for (const auto& [bolt, target] : shots) {
    co_await Delay(due - Clock::Now());
    // The end of a level returns waiting bolts to their pool.
    if (!bolt || !bolt->IsActive()) co_return;
    bolt->Shoot(origin, target, color);
    due += Constants::MatchFiveBeamLaunchInterval;
  }
}
