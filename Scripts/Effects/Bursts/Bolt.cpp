#include "Scripts/Effects/Bursts/Bolt.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(Bolt)

void Bolt::OnActivated() {
  _blasting = false;
  Show(0, 0);
}

void Bolt::Shoot(const Vector3& origin, const Vector3& target, BoardPieceColor color) {
  if (std::exchange(_blasting, true)) return;
  _beam->SetColor(TintOf(color));
  _beam->SetEnds(origin, target);
  _core->SetEnds(origin, target);
  StartRoutine(&Bolt::Blast);
}

Task<> Bolt::Blast() {
  constexpr float seconds = 1 / Constants::BeamSpeed;
  co_await Motions::Number(Object(), 0, 1, seconds, [this](float wipe) { Show(wipe, 1); });
  co_await Motions::Number(Object(), 1, 0, seconds, [this](float alpha) { Show(1, alpha); });
  BoardPoolingManager::ReturnObjectToPool(Object());
}

void Bolt::Show(float wipe, float alpha) {
  for (const Ref<StretchedSprite>& part : {_beam, _core}) {
    part->SetShare(wipe);
    part->SetAlpha(alpha);
  }
}

Color Bolt::TintOf(BoardPieceColor color) const {
  switch (color) {
    case BoardPieceColor::Blue:
      return BlueColor;
    case BoardPieceColor::Red:
      return RedColor;
    case BoardPieceColor::Yellow:
      return YellowColor;
    case BoardPieceColor::Orange:
      return OrangeColor;
    case BoardPieceColor::Purple:
      return PurpleColor;
    default:
      return GreenColor;
  }
}
