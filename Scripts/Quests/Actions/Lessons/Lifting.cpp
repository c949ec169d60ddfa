#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Actions/SceneTraces.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// Darkens the screen, except for what a scene lifts.

namespace {

ScrimController& Scrim() { return *ScrimController::Instance(); }

/// Lifted objects are put down when the scene ends, at the latest.
class LiftAction : public ImmediateAction {
  FIELDS(ImmediateAction)

 protected:
  virtual void Lift() = 0;

 private:
  void Act() final {
    SceneTraces::Of(*this).Lift([this] { Lift(); });
  }
};

class AddSceneObjectToScrim : public LiftAction {
  FIELDS(LiftAction, scrimObject, createNewScrim)

  /// Does not darken the screen if there is nothing to lift.
  void Lift() override {
    if (scrimObject) return Scrim().AddSceneObjectToActiveScrimLayer(scrimObject, createNewScrim);
    DebugLog::LogWarning("A scene has nothing to lift");
  }

  Ref<SceneObject> scrimObject;
  bool createNewScrim = false;
};
REGISTER(AddSceneObjectToScrim)

/// Like its base, which also lifts hidden objects.
class AddSceneObjectToScrimSafely : public AddSceneObjectToScrim {};
REGISTER(AddSceneObjectToScrimSafely)

class AddSceneObjectListToScrim : public LiftAction {
  FIELDS(LiftAction, scrimObjects)

  void Lift() override { Scrim().AddSceneObjectsToActiveScrimLayer(scrimObjects); }

  std::vector<Ref<SceneObject>> scrimObjects;
};
REGISTER(AddSceneObjectListToScrim)

class AddCustomPropToScrim : public LiftAction {
  FIELDS(LiftAction, propName, propId, createNewScrimLayer)

  void Lift() override {
    Events::Raise(ScrimCustomPropEvent{
        .propName = propName, .id = propId, .newScrimLayer = createNewScrimLayer});
  }

  std::string propName;
  int propId = 0;  // for a decoration that stands in several places
  bool createNewScrimLayer = false;
};
REGISTER(AddCustomPropToScrim)

// Lifting on the board.

template <class T>
void LiftEach(const std::vector<Ref<T>>& things) {
  for (const Ref<T>& thing : things) Scrim().AddSceneObjectsToActiveScrimLayer({thing->Object()});
}

class AddBoardRowAndColumnToScrim : public LiftAction {
  FIELDS(LiftAction, Rows, Columns, ScrimSlots)

  void Lift() override {
    Ref<Board> board = BoardManager::Instance()->CurrentBoard();
    PieceList pieces;
    SlotList slots;
    for (int row : Rows) board->GetEntireRow(row, 0, pieces, &slots);
    for (int column : Columns) board->GetEntireColumn(0, column, pieces, &slots);
    if (ScrimSlots)
      LiftEach(slots.Items());
    else
      LiftEach(pieces.Items());
  }

  std::vector<int> Rows, Columns;
  bool ScrimSlots = false;  // lifts the cells instead of their pieces
};
REGISTER(AddBoardRowAndColumnToScrim)

class AddGameBoardPiecesToScrimByColor : public LiftAction {
  FIELDS(LiftAction, PieceColors)

  void Lift() override {
    if (!BoardManager::Exists()) {
      return DebugLog::LogError(
          "Cannot find BoardManager, make sure FSM is running in the board scene");
    }
    for (BoardPieceColor color : PieceColors)
      LiftEach(BoardManager::Instance()->CurrentBoard()->FindAllVisiblePieces(color));
  }

  std::vector<BoardPieceColor> PieceColors;
};
REGISTER(AddGameBoardPiecesToScrimByColor)

// Putting down.

class RemoveObjectFromScrim : public ImmediateAction {
  FIELDS(ImmediateAction, scrimObject, bypassUnscrimming)

  void Act() override { Scrim().RemoveSceneObjectFromScrim(scrimObject, bypassUnscrimming); }

  Ref<SceneObject> scrimObject;
  bool bypassUnscrimming = false;
};
REGISTER(RemoveObjectFromScrim)

class ClearScrim : public ImmediateAction {
  FIELDS(ImmediateAction, ClearAll)

  void Act() override {
    if (ClearAll)
      Scrim().ClearScrimLayers();
    else
      Scrim().PopScrimLayer(true);
  }

  bool ClearAll = true;
};
REGISTER(ClearScrim)

class ShowLetterbox : public ImmediateAction {
  FIELDS(ImmediateAction, enable)

  void Act() override {
    if (DialogPanelController::Exists()) DialogPanelController::Instance()->ShowLetterbox(enable);
  }

  bool enable = false;
};
REGISTER(ShowLetterbox)

}  // namespace
