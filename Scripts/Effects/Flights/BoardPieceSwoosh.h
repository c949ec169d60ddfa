#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/Motion.h"

class BoardBaseObject;
class SpriteRenderer;
struct BoardPieceInfo;

/// Carries a picture or a piece across the board to what collects it, then goes back to its pool.
class BoardPieceSwoosh : public Component {
  FIELDS(Component, _spriteRenderer)

 public:
  struct Flight {
    BezierPath path;
    float delay = 0;  ///< until it is shown
    float travelTime = 0, takeoffDelay = 0;
    std::function<void(BoardPieceSwoosh&)> onSwooshStart, onSwooshEnd;
  };

  /// Shows the picture of `objectId`, or keeps the present one if that is empty.
  void Init(const std::string& objectId, Flight flight);
  void Init(const BoardPieceInfo& pieceInfo, Flight flight);
  const Ref<SceneObject>& Picture() const;

  float TravelTime = 0, TakeOffDelay = 0;  ///< `onSwooshStart` may still change them
  Ref<BoardBaseObject> Placeholder;

 protected:
  void OnDeactivated() override;

 private:
  Task<> Fly(Flight flight);

  Ref<SpriteRenderer> _spriteRenderer;
};
