#pragma once

#include <optional>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Directions.h"

class Camera;
class SpriteMask;
struct Finger;
struct PopupEvent;

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

/// A finger on the board.
struct TouchEvent : GameEvent {
  bool Allows(BoardCoordinates cell) const;

  Vector3 TouchPoint;  ///< in the world
  TouchPhase TouchState = TouchPhase::Began;
  int TouchCount = 1;
  /// The only cells that may be tapped, if a tutorial names any.
  std::optional<std::vector<BoardCoordinates>> RestrictedBoardCoordinates;
};

/// A tutorial allows taps on some cells only, or on all again.
struct BoardControlEvent : GameEvent {
  INNER_ENUM(EventType, RESTRICT_BOARD_INPUT, UNRESTRICT_BOARD_INPUT)
  EventType Event = EventType::RESTRICT_BOARD_INPUT;
  std::vector<BoardCoordinates> RestrictedInputCoordinates;
};

/// Reports the first finger to the board, unless a popup covers the board or time stands still.
class ControlManager : public SceneSingleton<ControlManager> {
  FIELDS(SceneSingleton<ControlManager>, ControlCamera, BoardMaskRenderer)

 public:
  /// Called each time the board is shown.
  void Init();
  bool TouchPointInBoundCheck(const Vector3& point) const;

 protected:
  void Tick() override;

 private:
  /// None outside the board.
  std::optional<Vector3> BoardPointAt(Vector2 screenPoint) const;
  void Send(const Finger& finger, TouchPhase phase) const;
  void HandlePopupEvent(const PopupEvent& event);
  void HandleBoardControlEvent(const BoardControlEvent& event);

  Ref<Camera> ControlCamera;
  Ref<SpriteMask> BoardMaskRenderer;  // what it covers can be touched
  std::optional<std::vector<BoardCoordinates>> _customRestrictedCoords;
  int _popupCount = 0;
};
