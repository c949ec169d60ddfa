#include "Scripts/Effects/Flights/ColossalCollectibleEffect.h"

#include <algorithm>

#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/ParticleHelpers.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(ColossalCollectibleEffect)

namespace {

using enum AudioIdentifier;

constexpr int LargestGroup = 4;
constexpr int UsualOrder = 5, FlyingOrder = 6;
constexpr float ArrivalInterval = 0.25f;

struct Formation {
  AudioIdentifier sound;
  const char* flights[LargestGroup];
};
/// The flights by the size of the group. A single figure takes one of two.
constexpr Formation Formations[LargestGroup] = {
    {COLOSSAL_COLLECTIBLE_COLLECT_1, {"Single_01", "Single_02"}},
    {COLOSSAL_COLLECTIBLE_COLLECT_2, {"Two_Left", "Two_Right"}},
    {COLOSSAL_COLLECTIBLE_COLLECT_2, {"Three_Left", "Three_Mid", "Three_Right"}},
    {COLOSSAL_COLLECTIBLE_COLLECT_4, {"Four_Down", "Four_Left", "Four_Right", "Four_Up"}}};

}  // namespace

void ColossalCollectibleEffect::Init(int index, int total, const FlightTarget& destination,
                                     std::function<void()> onComplete) {
  StartRoutine(&ColossalCollectibleEffect::Fly, index, std::min(total, LargestGroup), destination,
               std::move(onComplete));
}

Task<> ColossalCollectibleEffect::Fly(int index, int total, FlightTarget destination,
                                      std::function<void()> onComplete) {
  VFXManager::Instance()->PlaySound(COLOSSAL_COLLECTIBLE_LAUNCH);
  _emitters->EnableEmissions(true);
  const Formation* formation = index >= 1 && index <= total ? &Formations[total - 1] : nullptr;
  if (formation) VFXManager::Instance()->PlaySound(formation->sound);
  co_await Play("Colossal_Shot_Up", UsualOrder);
  if (formation) {
    int place = total == 1 ? RandomNumberManager::Instance().Range(0, 2, false) : index - 1;
    Object()->SetPosition(Spot(index, total));
    co_await Play(std::string("Colossal_Fly_") + formation->flights[place], FlyingOrder);

    _emitters->EnableEmissions(false);
    co_await Delay(ArrivalInterval * static_cast<float>(index - 1));
    Object()->SetPosition(destination.Position());
    bool isWide = GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape();
    co_await Play(isWide ? "Colossal_HUD_Flying_02" : "Colossal_HUD_Flying", UsualOrder);
  }
  if (onComplete) onComplete();
  BoardPoolingManager::ReturnObjectToPool(Object());
}

void ColossalCollectibleEffect::LateTick() {
  _emitters->Object()->SetPosition(_figure->FeetPosition());
}

Task<> ColossalCollectibleEffect::Play(std::string animation, int order) {
  _figure->SetOrder(order);
  _figure->Play(animation);
  co_await Delay(_figure->LengthOf(animation));
}

Vector3 ColossalCollectibleEffect::Spot(int index, int total) const {
  Vector3 spot = BoardManager::Instance()->BoardCenterPosition;
  if (total == 2) spot.x += index == 1 ? -_twoMenXOffset : _twoMenXOffset;
  if (total == 4) spot.y += _fourMenYOffset;
  return spot;
}
