#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Canvas.h"

/// A team's food truck, put together from four pictures that follow from the team's place in the
/// latest championship.
class TruckComponent : public Component {
  FIELDS(Component, _truckCone, _truckBody, _truckWheelsFront, _truckWheelsBack, _shinyAnimation)

 public:
  struct Look {
    int rank = 0;  ///< in a championship; the best hundred drive metal
    bool isLocalUser = false;
    int nonMetalTruckId = -1;  ///< a free colour, or -1
    std::string teamId = {};   ///< whose free colour is known
    bool forceUpdate = false;  ///< it counts as changed however it looked before
    std::function<void()> onUpdated = {}, alreadyCompleted = {};  ///< changed, or not
  };
  void Init(const Look& look);

 private:
  Ref<Image> _truckCone, _truckBody, _truckWheelsFront, _truckWheelsBack;
  Ref<SceneObject> _shinyAnimation;  // of metal
};
