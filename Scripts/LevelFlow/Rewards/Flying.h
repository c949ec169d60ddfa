#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/UI/Tweens/TweenController.h"

/// What all flights of rewards share.
namespace Flying {

/// Plays the item's first state, and ends when it has arrived. An item that is missing, cannot move
/// or goes on the way counts as arrived.
Task<> Arrival(Ref<Tween::TweenController> item);
/// Moves the path's last point to that place in the world.
void EndPathAt(const TweenPath& path, const Vector3& place);
/// Above the darkness, until it is destroyed or returned to its pool.
void Lift(const Ref<SceneObject>& object, bool newScrimLayer = false);
/// The map's head-up display, or that of an event's scene; ends when it is there or cannot come.
Task<> OpenDisplay();

}  // namespace Flying

/// Keeps a part of the head-up display above the darkness while any flight is bound for it.
class LandingPlace : public Component {
  FIELDS(Component)

 public:
  void ExpectFlight();
  void FlightEnded();

 private:
  int _flights = 0;
  bool _isLiftedForFlights = false;  // what somebody else has lifted stays up
};
