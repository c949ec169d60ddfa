#include "Scripts/Effects/Stage/SheenLight.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(SheenLight)

namespace {

constexpr float SweepStart = -12, SweepLength = 20;
constexpr float LightWidth = 4;     // cells that it moves while it crosses one picture
constexpr float LightSlant = 0.3f;  // upper rows are reached first

}  // namespace

void SheenLight::Sweep(Pictures pictures, float seconds, Pace pace) {
  PutBack();
  _pictures = std::move(pictures);
  SetEnabled(true);
  Motion sweep = Motions::MoveLocalTo(Object(), {SweepStart + SweepLength, 0, 0}, seconds);
  if (pace == Pace::RealTime) sweep.RealTime();
}

void SheenLight::PutBack() {
  for (const Ref<SpriteRenderer>& picture : std::exchange(_pictures, {})) Shine(picture, 0);
  SetEnabled(false);
  Motions::StopAllOf(Object());
  Object()->SetLocalPosition({SweepStart, 0, 0});
}

void SheenLight::LateTick() {
  for (const Ref<SpriteRenderer>& picture : _pictures) {
    if (!picture) continue;
    Vector3 place = Object()->ToLocal(picture->Object()->Position());
    Shine(picture, std::clamp(0.5f - (place.x - LightSlant * place.y) / LightWidth, 0.f, 1.f));
  }
}

void SheenLight::Shine(const Ref<SpriteRenderer>& picture, float amount) {
  const Material* material = picture ? picture->GetMaterial() : nullptr;
  if (material && material->effect == DrawEffect::Sheen)
    picture->OwnMaterial().SetNumber("amount", amount);
}
