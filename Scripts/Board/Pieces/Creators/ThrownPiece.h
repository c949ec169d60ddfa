#pragma once

#include "Scripts/Board/Model/Objects/PieceInterfaces.h"

/// A piece that its creator throws: it slows down on its way, unless it drops steeply.
class ThrownPiece : public ICreatedMoveAnimated {
 public:
  Easing TweenType() const override { return _tweenType; }

  void OnCreatedMoveStart(const Vector3& start, const Vector3& end) override {
    constexpr float cosineOf120Degrees = -0.5f;
    bool drops = (end - start).Normalized().y <= cosineOf120Degrees;
    _tweenType = drops ? Easing::InSine : Easing::OutSine;
  }
  void OnCreatedMoveEnd() override {}

 private:
  Easing _tweenType = Easing::OutSine;
};
