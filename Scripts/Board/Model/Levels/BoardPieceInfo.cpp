#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

BoardPieceSubType BoardPieceInfo::SubType() const {
  using enum BoardPieceSubType;
  switch (Type) {
    case BoardPieceType::MultiLayeredBlocker:
      if (!IsMovable) return MLayeredImmovableBlocker;
      return Layer == 1   ? OneLayeredNonMatchableMovable
             : Layer == 2 ? TwoLayeredNonMatchableMovable
                          : None;
    case BoardPieceType::Collectible:
      return Layer == 2 ? ClimbingCollectible : Layer == 3 ? ColossalCollectible : None;
    case BoardPieceType::ColorMatchable:
      return IsMovable ? ColorMovable : ColorImmovable;
    case BoardPieceType::ColorWheel:
      return Layer == 5 ? FiveColorWheel : Layer == 6 ? SixColorWheel : None;
    default:
      return None;
  }
}

std::string BoardPieceInfo::Name() const {
  using enum BoardPieceType;
  std::string layers = std::to_string(Layer);
  std::string matchable = IsMatchable ? "Matchable" : "NonMatchable";
  std::string movable = IsMovable ? "Movable" : "Immovable";
  if (Type < MatchFive) return ToText(Color) + ToText(Type);
  switch (Type) {
    case MultiLayeredBlocker:
      return (IsMovable ? layers : "M") + "Layered" + matchable + movable;
    case ColorWheel:
      return Layer == 5 ? "FiveColorWheel" : "SixColorWheel";
    case MultiHit:
      return layers + "Hit" + matchable + movable;
    case TwoSlotImmovable:
      return layers + "LayerTwoSlot" + movable;
    case TwoByTwoImmovable:
      return ToText(Type) + "_Fun";
    default:
      return SubType() == BoardPieceSubType::None ? ToText(Type) : ToText(SubType());
  }
}
