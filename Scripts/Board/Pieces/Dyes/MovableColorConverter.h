#pragma once

#include "Engine/Math/Curve.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class ColorVariants;

/// A bottle of food colouring. Hits fill it and the last one arms it; when the board has come to
/// rest it turns once, and sprays its colour over the plain pieces up to two steps away.
class MovableColorConverter : public MultiPartBlocker {
  FIELDS(MultiPartBlocker, _gumColors, _liquidHalfRenderer, _liquidFullRenderer,
         _liquidSplatEffectPrefix, _minDelayBeforeActivate, _liquidShootDelay, _splashDelay,
         _spinTimeCurve, _liquidColorHandler, _liquidEffect)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Leaves the grid at once. Ends after the spray and the burst.
  Task<> Activate();

  bool CanActivate = false;  ///< armed

 protected:
  void OnDeactivated() override;
  void ShowLayersLeft(int layers) override;
  Task<> RemoveLastLayer(float visualDelay) override;

 private:
  void SetColor(BoardPieceColor color);
  /// Seconds from the start of the spin until the nozzle points at the piece.
  float SpinTimeTo(const BoardBaseObject& piece) const;
  void Dye(const Ref<BoardBaseObject>& piece, float delay) const;

  BoardColorSpriteCacher _gumColors;
  Ref<SpriteRenderer> _liquidHalfRenderer, _liquidFullRenderer;
  std::string _liquidSplatEffectPrefix;
  // Seconds of the wait, the wind-up before the spin, and the colour's flight.
  float _minDelayBeforeActivate = 0, _liquidShootDelay = 0, _splashDelay = 0;
  Curve _spinTimeCurve;  // as long as the spin: at which share of it each angle is reached
  Ref<ColorVariants> _liquidColorHandler;
  Ref<SceneObject> _liquidEffect;
};
