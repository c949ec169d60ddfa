#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Asset.h"

class BoardBaseObject;
class SpriteRenderer;
struct Sprite;

/// Lets a light sweep over a piece now and then. All timers read the same clock, so the light runs
/// across the whole board, from its upper left.
class BoardPieceSheenTimer : public Component {
  FIELDS(Component, _boardPiece, _sheen, SkipFirstSheen)

 public:
  void HideSheen(bool hide);
  /// Shows the light on this picture only. Ignores an empty one.
  void UpdateMaskSprite(const Asset<Sprite>& sprite);

  /// If false, a piece also shines once soon after it has appeared.
  bool SkipFirstSheen = false;

 protected:
  void OnActivated() override;
  void OnDeactivated() override { _sweep.Stop(); }
  void Tick() override;

 private:
  bool IsSweepDue();
  float PositionDelay() const;
  void ShowLightAt(float share);

  Ref<BoardBaseObject> _boardPiece;
  Ref<SpriteRenderer> _sheen;  // has the material "Sheen"
  Motion _sweep;
  float _timer = 0;
  long _secondCounter = 0;
  bool _firstSheen = true, _hide = false;
};
