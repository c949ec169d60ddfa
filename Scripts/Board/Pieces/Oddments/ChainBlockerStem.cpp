#include "Scripts/Board/Pieces/Oddments/ChainBlockerStem.h"

#include <utility>

#include "Engine/Data/Register.h"

REGISTER(ChainBlockerStem)

void ChainBlockerStem::SetStemDirection(Direction direction) {
  using enum Direction;
  _direction = direction;
  float angle = direction == Down ? 90 : direction == Right ? 180 : direction == Up ? 270 : 0;
  Object()->SetLocalRotation(Quaternion::Euler(0, 0, angle));
}

void ChainBlockerStem::SetStemCurve(Direction direction, int row, int column) {
  bool leadsOnward = direction == Direction::Right || direction == Direction::Up;
  if (leadsOnward == ((row + column) % 2 == 0)) Object()->SetLocalScale({1, -1, 1});
}

void ChainBlockerStem::ShrinkEffect(Direction direction) {
  if (std::exchange(_isShrinking, true)) return;
  _animator->SetTrigger(direction == _direction ? "Left_Shrink" : "Right_Shrink");
}
