#include "Scripts/Quests/Actions/SceneTraces.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(SceneTraces)

SceneTraces& SceneTraces::Of(const GraphAction& action) {
  return *action.GetGraph()->Object()->GetOrAdd<SceneTraces>();
}

void SceneTraces::Lift(const std::function<void()>& call) {
  ScrimController& scrim = *ScrimController::Instance();
  auto before = scrim.LiftedObjects();
  call();
  for (const Ref<SceneObject>& object : scrim.LiftedObjects()) {
    if (std::ranges::find(before, object) == before.end()) _lifted.push_back(object);
  }
}

void SceneTraces::OnDeactivated() {
  if (_isBoardRestricted)
    Events::Raise(BoardControlEvent{.Event = BoardControlEvent::EventType::UNRESTRICT_BOARD_INPUT});
  if (_isBoardPaused) Events::Raise(BoardStatePauseEvent{.Pause = false});
  if (_isHintDisabled) Events::Raise(BoardHintDisableEvent{.Disable = false});
  _isBoardRestricted = _isBoardPaused = _isHintDisabled = false;
  for (const Ref<SceneObject>& object : std::exchange(_lifted, {})) {
    if (object && ScrimController::Exists())
      ScrimController::Instance()->RemoveSceneObjectFromScrim(object);
  }
}
