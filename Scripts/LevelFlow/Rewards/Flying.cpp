#include "Scripts/LevelFlow/Rewards/Flying.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(LandingPlace)

Task<> Flying::Arrival(Ref<Tween::TweenController> item) {
  if (!item || !item->IsActive()) co_return;
  auto hasArrived = std::make_shared<bool>(false);
  item->Play(0, true, {}, [hasArrived] { *hasArrived = true; });
  co_await Until(
      [=] { return *hasArrived || !item || !item->IsActive() || !Motions::AnyOf(item->Object()); });
}

void Flying::EndPathAt(const TweenPath& path, const Vector3& place) {
  if (int points = path.Object()->ChildCount())
    path.Object()->Child(points - 1)->SetPosition(place);
}

void Flying::Lift(const Ref<SceneObject>& object, bool newScrimLayer) {
  if (ScrimController::Exists())
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(object, newScrimLayer);
}

Task<> Flying::OpenDisplay() {
  Answer<bool> opened;
  UIManager::Instance()->OpenMapHUD(true, true, true, true, false,
                                    std::bind_front(Completion<bool>(opened), true));
  co_await opened;
}

void LandingPlace::ExpectFlight() {
  if (_flights++ > 0 || !ScrimController::Exists()) return;
  _isLiftedForFlights = !ScrimController::Instance()->IsSceneObjectInAnyScrimLayer(Object());
  if (_isLiftedForFlights) Flying::Lift(Object());
}

void LandingPlace::FlightEnded() {
  if (--_flights == 0 && _isLiftedForFlights && ScrimController::Exists())
    ScrimController::Instance()->RemoveSceneObjectFromScrim(Object());
}
