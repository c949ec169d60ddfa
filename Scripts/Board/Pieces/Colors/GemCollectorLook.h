#pragma once

#include <string>

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Model/PieceKinds.h"

class Particles;

/// What is seen of a gem collector: its colour, the side of its lid, and the fizz that rises in it.
class GemCollectorLook : public Component {
 public:
  struct GemCollectorRenderers {
    Ref<SpriteRenderer> Cap, Fluid, Meniscus, Label;
    RECORD(Cap, Fluid, Meniscus, Label)
  };

 private:
  FIELDS(Component, _renderers, _belly, _fluidMask, _bubbles, _widthOverLevel)

 public:
  void SetRenderersColor(const std::string& contentId, BoardPieceColor color);
  /// Turns the jar, whose lid is on the right; its belly stays upright.
  void SetCollectorDirection(const Quaternion& rotation);
  void Empty();
  /// False if the jar already shows as many gems.
  bool FillTo(int fillCount);

 private:
  /// From 0 to 1.
  void ShowLevel(float level);
  void UpdateBubbles();

  GemCollectorRenderers _renderers;
  Ref<SceneObject> _belly;
  Ref<SpriteMask> _fluidMask;  // as large as the inside of the belly
  Ref<Particles> _bubbles;
  Curve _widthOverLevel;  // of the fluid's surface

  int _fillCount = 0;
  Motion _rising;
};
