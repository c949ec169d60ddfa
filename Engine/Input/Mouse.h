#pragma once

#include <set>
#include <string>

// What a desk has and a phone lacks. The game goes without; tools for designers use it.

/// What interface components offer that react to a mouse; only the nearest object under it hears.
class MouseTarget {
 public:
  virtual ~MouseTarget() = default;
  virtual void OnPointerEnter() {}  ///< it points here now, pressed or not
  virtual void OnPointerLeave() {}
  virtual void OnRightClick() {}
  virtual void OnMiddleClick() {}
};

/// How a window reports it: the pointer as a finger that never lands, from its first move to its
/// cancelling, when it leaves the window; the further buttons as keys, with their point.
namespace Mouse {

constexpr int Pointer = -1;
constexpr const char *RightButton = "Right Button", *MiddleButton = "Middle Button";

}  // namespace Mouse

namespace Input {

/// All keys that went down in this frame, and the mouse's further buttons. While somebody types,
/// only Tab, which no text takes.
const std::set<std::string, std::less<>>& KeysPressed();

}  // namespace Input
