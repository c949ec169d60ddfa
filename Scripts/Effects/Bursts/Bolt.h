#pragma once

#include "Engine/Drawing/StretchedSprite.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// A beam of light that runs from one point to another, fades, and goes back to its pool.
class Bolt : public Component {
  FIELDS(Component, _beam, _core, BlueColor, GreenColor, OrangeColor, PurpleColor, RedColor,
         YellowColor)

 public:
  /// Only the first call counts after the bolt has left its pool.
  void Shoot(const Vector3& origin, const Vector3& target, BoardPieceColor color);

 protected:
  void OnActivated() override;

 private:
  Task<> Blast();
  void Show(float wipe, float alpha);
  Color TintOf(BoardPieceColor color) const;

  Ref<StretchedSprite> _beam, _core;  // the core stays white
  Color BlueColor, GreenColor, OrangeColor, PurpleColor, RedColor, YellowColor;
  bool _blasting = false;
};
