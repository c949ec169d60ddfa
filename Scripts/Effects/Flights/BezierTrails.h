#pragma once

// Pooled lights that fly along one curve and then go back to their pool.

#include <functional>
#include <string>

#include "Engine/Animation/Motion.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class SpriteRenderer;

/// The flight that they share. It begins where the pool has put the object.
class BezierBaseTrail : public Component {
  FIELDS(Component, _head, _fadeTime)

 public:
  void Init(const FlightTarget& destination, float duration,
            std::function<void()> onTweenEnds = {});

 protected:
  virtual BezierPath ConstructPath(const Vector3& start, const Vector3& destination) const;
  void ShowHead(bool show);

  Motion _moveDescr;

 private:
  void OnReachDestination();

  Ref<SceneObject> _head;  // hidden on arrival
  float _fadeTime = 0;     // for which its band and sparks may stay after that
};

/// From a colour bonus to a piece, in a bow.
class RocketTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail)
};

/// From the moves that are left after a win onto the board.
class PostWinTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail)

 protected:
  BezierPath ConstructPath(const Vector3& start, const Vector3& destination) const override;
};

/// What is left of a piece that has burst, on its way into its objective's counter.
class ObjectiveEssenceTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail, _picture, _duration, _maxRndDuration, _extraDelay, _maxRndDelay)

 public:
  /// It is not seen before it takes off.
  void Init(const Vector3& origin, const FlightTarget& destination, float delay,
            std::function<void()> onTweenEnds);
  /// The objective that is seen in its head.
  void ShowPicture(const std::string& contentId);

 private:
  Ref<SpriteRenderer> _picture;
  float _duration = 0.6f, _maxRndDuration = 0, _extraDelay = 0, _maxRndDelay = 0;
};

/// Lets the streams of particles below an object begin, or run out.
void SetStreaming(const Ref<SceneObject>& object, bool streaming);
