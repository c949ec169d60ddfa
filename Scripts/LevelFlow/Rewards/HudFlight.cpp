#include "Scripts/LevelFlow/Rewards/HudFlight.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(HudFlight)

static const char* FlightTemplateOf(const std::string& key) {
  if (key == Constants::UnlimitedLivesItemId) return "TweenLivesToHUD";
  if (key == Constants::HardCurrencyId) return "TweenCoinsToHUD";
  return Items::IsProfilePicture(key) ? "TweenProfileToHUD" : "TweenBoosterToHUD";
}

Ref<HudFlight> HudFlight::Launch(const FlightOrder& order, const Ref<SceneObject>& parent,
                                 const Vector3& place) {
  auto flight = Templates::Make<HudFlight>(FlightTemplateOf(order.key), parent);
  if (!flight) return nullptr;
  flight->Object()->SetPosition(place);
  Flying::Lift(flight->Object(), order.newScrimLayer);
  if (flight->IsActive())
    flight->Fly(order);
  else
    flight->End();
  return flight;
}

void HudFlight::LiftTarget(const Ref<SceneObject>& target) {
  _landingPlace = target->GetOrAdd<LandingPlace>();
  _landingPlace->ExpectFlight();
}

void HudFlight::End() {
  if (std::exchange(_hasEnded, true)) return;
  StopRoutines();
  Settle();
  if (_landingPlace) _landingPlace->FlightEnded();
  Object()->Destroy();
  if (auto completion = std::exchange(onComplete, nullptr)) completion();
}
