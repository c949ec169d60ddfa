#include "Scripts/Effects/Flights/BonusPieceTrail.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/ColorVariants.h"

REGISTER(BonusPieceTrail)

void BonusPieceTrail::Init(Side moveSide, BoardPieceColor color) {
  constexpr float Speed = Constants::BonusTrailMoveSpeed / 2;
  if (auto variants = Get<ColorVariants>()) variants->SetColor(color);
  Vector3 way(_maximumX * GravityUtils::OffsetCol(moveSide),
              _maximumY * GravityUtils::OffsetRow(moveSide));
  Motions::MoveTo(Object(), Object()->Position() + way, way.Length() / Speed)
      .Ease(Easing::OutCubic)
      .OnEnd([this] { BoardPoolingManager::ReturnObjectToPool(Object()); });
}
