#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

namespace {

/// An element that fills the room between one side of its parent and the largest board. Its content
/// covers no cell, whatever the screen's shape and notch.
class BoardMargin : public Component {
  FIELDS(Component, _upright, _onItsSide, _boardReach)

 protected:
  void Tick() override {
    // A restart of the game destroys the display before the board.
    if (!BoardManager::Exists() || !Object()->Parent()) return;
    Insets margins = MarginsAt(GameCanvas::Instance()->IsLandscape() ? _onItsSide : _upright);
    if (margins != _margins) Get<Rectangle>()->Stretch(_margins = margins);
  }

 private:
  Insets MarginsAt(Side side) const {
    Ref<SceneObject> parent = Object()->Parent();
    Rect room = parent->Get<Rectangle>()->Area();
    Vector3 centre = BoardManager::Instance()->BoardCenterPosition,
            reach(_boardReach, _boardReach, 0);
    Vector3 low = parent->ToLocal(centre - reach), high = parent->ToLocal(centre + reach);
    switch (side) {
      case Side::Top:
        return {.bottom = high.y - room.y};
      case Side::Bottom:
        return {.top = room.Top() - low.y};
      case Side::Left:
        return {.right = room.Right() - low.x};
      default:
        return {.left = high.x - room.x};
    }
  }

  Side _upright = Side::Top, _onItsSide = Side::Left;
  float _boardReach = 4.77f;  // cells from its middle to the outside of its frame
  Insets _margins;
};

}  // namespace

REGISTER(BoardMargin)
