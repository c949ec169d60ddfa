#pragma once

// Pooled lights that fly along one curve and then go back to their pool.

#include <functional>
#include <string>

#include "Engine/Animation/Motion.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class SpriteRenderer;

/// Base of all trails. The flight begins at the object's position.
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
  float _fadeTime = 0;     // how long band and sparks stay after arrival
};

/// Flies in a bow from a colour bonus to a piece.
class RocketTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail)
};

/// Flies onto the board after a win, for a move that is left.
class PostWinTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail)

 protected:
  BezierPath ConstructPath(const Vector3& start, const Vector3& destination) const override;
};

/// The essence of a burst piece, on its way into its objective's counter.
class ObjectiveEssenceTrail : public BezierBaseTrail {
  FIELDS(BezierBaseTrail, _picture, _duration, _maxRndDuration, _extraDelay, _maxRndDelay)

 public:
  /// The trail is hidden until it takes off.
  void Init(const Vector3& origin, const FlightTarget& destination, float delay,
            std::function<void()> onTweenEnds);
  /// Shows an objective's picture in the trail's head.
  void ShowPicture(const std::string& contentId);

 private:
  Ref<SpriteRenderer> _picture;
  float _duration = 0.6f, _maxRndDuration = 0, _extraDelay = 0, _maxRndDelay = 0;
};

/// Starts the streams of particles below an object, or lets them run out.
void SetStreaming(const Ref<SceneObject>& object, bool streaming);
