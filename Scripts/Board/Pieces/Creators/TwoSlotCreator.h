#pragma once

#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// Base of the machines of two cells that throw three pieces onto the board, again and again.
class TwoSlotCreator : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _gemCreateDelay, _gemCreateLocator)

 public:
  Quaternion GetResetQuaternion() const override { return {}; }

 protected:
  /// The hits from one throw to the next.
  virtual int LayersOfARound() const = 0;
  virtual BoardPieceInfo Product() const = 0;

  /// Throws the pieces, and plays the stages on "Throw".
  void BonusEffect(float delay);
  /// Never breaks: the next round begins.
  Task<> RemoveLastLayer(float visualDelay) override;

 private:
  float _gemCreateDelay = 0;
  Ref<SceneObject> _gemCreateLocator;
};
