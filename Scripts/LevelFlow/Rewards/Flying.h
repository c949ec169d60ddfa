#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/UI/Tweens/TweenController.h"

namespace Flying {

/// Plays the item's first state, and ends when it has arrived. A missing, immovable or destroyed
/// item counts as arrived.
Task<> Arrival(Ref<Tween::TweenController> item);
/// `place` is a world position.
void EndPathAt(const TweenPath& path, const Vector3& place);
/// Keeps the object above the scrim until it is destroyed or returned to its pool.
void Lift(const Ref<SceneObject>& object, bool newScrimLayer = false);
/// Opens the head-up display of the map or of an event's scene. Ends when it is open or cannot be.
Task<> OpenDisplay();

}  // namespace Flying

/// Keeps a part of the head-up display above the scrim while rewards fly to it.
class LandingPlace : public Component {
  FIELDS(Component)

 public:
  void ExpectFlight();
  void FlightEnded();

 private:
  int _flights = 0;
  bool _isLiftedForFlights = false;  // what others have lifted stays up
};
