#pragma once

#include <set>
#include <string>

// What a desktop has and a phone lacks. The game does not use it; tools for designers do.

/// Interface of components that react to a mouse. Only the nearest object under the mouse that has
/// such components is told.
class MouseTarget {
 public:
  virtual ~MouseTarget() = default;
  virtual void OnPointerEnter() {}  ///< the pointer is here now, pressed or not
  virtual void OnPointerLeave() {}
  virtual void OnRightClick() {}
  virtual void OnMiddleClick() {}
};

/// How a window reports the mouse. The pointer is a finger that never lands: it moves, and it is
/// cancelled when it leaves the window. The right and middle buttons are keys that have a point.
namespace Mouse {

constexpr int Pointer = -1;
constexpr const char *RightButton = "Right Button", *MiddleButton = "Middle Button";

}  // namespace Mouse

namespace Input {

/// All keys that went down in this frame, and the right and middle buttons of the mouse. While the
/// player types, Tab is the only key here, because no text takes it.
const std::set<std::string, std::less<>>& KeysPressed();

}  // namespace Input
