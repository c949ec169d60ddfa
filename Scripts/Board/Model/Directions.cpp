#include "Scripts/Board/Model/Directions.h"

#include <array>

namespace GravityUtils {

Side ToSide(Gravity gravity) {
  constexpr std::array sides{Side::Bottom, Side::Left, Side::Right, Side::Top};
  return sides.at(static_cast<int>(gravity));
}

Gravity OppositeSide(Gravity gravity) {
  constexpr std::array opposites{Gravity::Up, Gravity::Right, Gravity::Left, Gravity::Down};
  return opposites.at(static_cast<int>(gravity));
}

Side OppositeSide(Side side) {
  if (side == Side::Top) return Side::Bottom;
  if (side == Side::Bottom) return Side::Top;
  return side == Side::Left ? Side::Right : Side::Left;
}

Direction Opposite(Direction direction) {
  using enum Direction;
  constexpr std::array opposites{Null, Right, Left, Down, Up, DownRight, DownLeft, UpRight, UpLeft};
  return opposites.at(static_cast<int>(direction));
}

}  // namespace GravityUtils
