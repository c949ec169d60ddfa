#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"

class LandingPlace;

/// What a flight carries, and how it starts.
struct FlightOrder {
  std::string key;
  int value = 0;
  float scale = 1;
  bool newScrimLayer = false;
  bool skipUpdatingHUD = false;  ///< the coin counter is left as it is
};

/// One reward on its way to the head-up display. A flight ends once, also if it is hidden or
/// destroyed on the way. Then its object is destroyed, and nothing stays lifted.
class HudFlight : public Component {
  FIELDS(Component)

 public:
  /// Starts the item's kind of flight from a world position. None if its template is missing. The
  /// flight may have ended already.
  static Ref<HudFlight> Launch(const FlightOrder& order, const Ref<SceneObject>& parent,
                               const Vector3& place);
  void End();

  std::function<void()> onComplete;

 protected:
  virtual void Fly(const FlightOrder& order) = 0;
  /// Sets the display to its final state.
  virtual void Settle() {}
  /// Keeps the target above the scrim until the flight ends.
  void LiftTarget(const Ref<SceneObject>& target);
  void OnDeactivated() override { End(); }

 private:
  Ref<LandingPlace> _landingPlace;
  bool _hasEnded = false;
};
