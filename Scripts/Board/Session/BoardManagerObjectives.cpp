// The session counts a collected piece at once, the display when the piece has flown there.

#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"
#include "Scripts/Effects/Flights/BezierTrails.h"
#include "Scripts/Effects/Flights/CollectSwoosh.h"
#include "Scripts/Effects/Flights/FlightTarget.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

namespace {

using Landing = std::function<void()>;

void InitCollectionTween(const BoardHUDUpdateEvent& evt, int index, int total,
                         const FlightTarget& counter, Landing land) {
  using namespace BoardPieceUtilities;
  VFXManager& effects = *VFXManager::Instance();
  const Vector3& origin = evt.OriginatedPosition;
  if (evt.Name == COLOSSAL_COLLECTIBLE_OBJECTIVE_NAME)
    effects.InitColossalEffect(origin, counter, index, total, std::move(land));
  else if (evt.Name == CLIMB_COLLECTIBLE_OBJECTIVE_NAME)
    effects.InitClimbingCollectibleEffect(origin, counter, index, total, std::move(land));
  else
    effects.InitGingerbreadManEffect(origin, counter, index, total, std::move(land));
}

void InitObjectiveTween(const BoardHUDUpdateEvent& evt, BoardPieceColor color, bool skip,
                        const FlightTarget& counter, Landing land) {
  const Vector3& origin = evt.OriginatedPosition;
  Ref<PooledItem> flyer = VFXManager::Spawn(
      skip ? Constants::CollectEssenceTrail : Constants::CollectSwoosh, origin, {.color = color});
  if (auto swoosh = flyer ? flyer->Get<class CollectSwoosh>() : nullptr) {
    swoosh->Init(evt, color, counter, std::move(land));
  } else if (auto essence = flyer ? flyer->Get<ObjectiveEssenceTrail>() : nullptr) {
    essence->ShowPicture(evt.Name);
    essence->Init(origin, counter, evt.Delay, std::move(land));
  } else {
    land();
  }
}

}  // namespace

void BoardManager::HandleObjectivesCollected(const CollectEvent& msg) {
  BoardHUDUpdateEvent evt{.Event = BoardHUDUpdateEvent::UpdateEvent::DECREASE_TARGET_COUNT,
                          .Name = msg.Name,
                          .OriginatedPosition = msg.Position,
                          .OriginatedRotation = msg.Rotation,
                          .Delay = msg.Delay,
                          .SpecialId = msg.SpecialId};
  Ref<::BoardHUD> display = BoardHUD();
  Ref<ObjectiveItemComponent> item = display ? display->GetObjectiveItem(msg.Name) : nullptr;
  bool isTestPlay = _currentSession && _currentSession->LevelEditingEnabled;
  if (!item || (isTestPlay && !LevelEditorManager::ShowObjectiveTweens)) return Events::Raise(evt);

  auto land = [display, item, evt] {
    if (!display) return;
    if (item) display->PlayObjectiveItemFX(item);
    Events::Raise(evt);
  };
  FlightTarget counter(item->Picture());
  if (BoardPieceUtilities::IsCollectiblePieceID(msg.Name))
    InitCollectionTween(evt, msg.IndexOfMultipleEvents, msg.TotalEvents, counter, land);
  else
    InitObjectiveTween(evt, msg.Color, msg.SkipTween, counter, land);
}

bool BoardManager::IsHUDUpdated() const {
  Ref<::BoardHUD> display = BoardHUD();
  return !display || display->IsHUDSynced();
}
