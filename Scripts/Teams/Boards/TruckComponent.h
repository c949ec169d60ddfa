#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Canvas.h"

/// A team's food truck, made up of four pictures that depend on its rank in the latest
/// championship.
class TruckComponent : public Component {
  FIELDS(Component, _truckCone, _truckBody, _truckWheelsFront, _truckWheelsBack, _shinyAnimation)

 public:
  struct Look {
    int rank = 0;  ///< in a championship; the best hundred drive metal
    bool isLocalUser = false;
    int nonMetalTruckId = -1;                                     ///< a free colour, or -1
    std::string teamId = {};                                      ///< for the team's free colour
    bool forceUpdate = false;                                     ///< counts as changed in any case
    std::function<void()> onUpdated = {}, alreadyCompleted = {};  ///< if changed, or not
  };
  void Init(const Look& look);

 private:
  Ref<Image> _truckCone, _truckBody, _truckWheelsFront, _truckWheelsBack;
  Ref<SceneObject> _shinyAnimation;  // for metal
};
