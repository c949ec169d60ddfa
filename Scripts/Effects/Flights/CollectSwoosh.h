#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/Board/Model/PieceKinds.h"
#include "Scripts/Effects/Flights/CollectBezierPath.h"
#include "Scripts/Effects/Flights/FlightTarget.h"

class Animator;
class PooledItem;
class SpriteRenderer;
struct BoardHUDUpdateEvent;

/// The picture of a cleared piece on its way into its objective's counter.
class CollectSwoosh : public Component {
  FIELDS(Component, orientPivot, _theSprite, _paths, _time, _maxRndTime, _moverAnimator)

 public:
  /// Flies from where the event happened. Lands at once if there is no path.
  void Init(const BoardHUDUpdateEvent& evt, BoardPieceColor color, const FlightTarget& destination,
            std::function<void()> onLanded);
  /// The path for the piece, else for its objective, else the default. Null if there is none.
  const CollectBezierPath* FindPath(const std::string& objectID, const std::string& objective,
                                    bool isLandscape) const;

 protected:
  void OnDeactivated() override;

 private:
  void TakeOff(const CollectBezierPath& entry, const FlightTarget& destination,
               const std::string& trail);
  void TurnWithPath(Motion move, const BezierPath& path, float time, float delay);
  void OnTweenFinished();

  Ref<SceneObject> orientPivot;
  Ref<SpriteRenderer> _theSprite;
  std::vector<CollectBezierPath> _paths;
  float _time = 0.8f, _maxRndTime = 0;
  Ref<Animator> _moverAnimator;
  Ref<PooledItem> _effect;
  std::function<void()> _onLanded;
};
