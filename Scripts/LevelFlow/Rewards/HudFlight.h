#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"

class LandingPlace;

/// What a flight carries, and how it sets out.
struct FlightOrder {
  std::string key;
  int value = 0;
  float scale = 1;
  bool newScrimLayer = false;
  bool skipUpdatingHUD = false;  ///< the coin counter is left as it is
};

/// One reward on its way to its place on the head-up display. It ends once, also when it is hidden
/// or destroyed on the way: then nothing is left lifted or waiting, and its object goes.
class HudFlight : public Component {
  FIELDS(Component)

 public:
  /// Makes the flight that suits the item, at that place in the world, and starts it. None when its
  /// template is missing; it may have ended already.
  static Ref<HudFlight> Launch(const FlightOrder& order, const Ref<SceneObject>& parent,
                               const Vector3& place);
  void End();

  std::function<void()> onComplete;

 protected:
  virtual void Fly(const FlightOrder& order) = 0;
  /// Leaves the display as it is to be after the flight.
  virtual void Settle() {}
  /// Until the flight ends.
  void LiftTarget(const Ref<SceneObject>& target);
  void OnDeactivated() override { End(); }

 private:
  Ref<LandingPlace> _landingPlace;
  bool _hasEnded = false;
};
