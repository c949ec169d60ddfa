#pragma once

#include <functional>

#include "Engine/Math/Easing.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class Text;

/// The "+5" that flies into the counter of moves.
class PlusMovesTween : public Component {
  FIELDS(Component, _tweenDuration, _tweenDelay, _point1Offest, _point2Offest, _easeType, _text)

 public:
  /// A negative delay and a duration of 0 stand for the tween's own values.
  void Init(int movesCount, const FlightTarget& destination, std::function<void()> onComplete,
            float delayOverride = -1, float durationOverride = 0);
  void SetMovesText(int movesCount);

 private:
  float _tweenDuration = 0.7f, _tweenDelay = 0;
  Vector3 _point1Offest, _point2Offest;
  Easing _easeType = Easing::InOutSine;
  Ref<Text> _text;
};
