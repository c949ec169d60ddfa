#pragma once

#include <vector>

#include "Engine/Drawing/Renderer.h"
#include "Scripts/Map/Decorations/Arrivals/Shape.h"

/// Dust around one thing of the map. It puffs up where something is hit, hides the whole thing, and
/// runs out from its foot. Destroyed after the last puff.
class Dust : public Renderer {
  FIELDS(Renderer, _puff, _tint, _rim, _rimWidth)

 public:
  /// All places are in the world.
  void Stand(const FootLine& foot, Shape::Side side);

  void Hit(Vector2 place, float strength);
  /// Closes over the area from below, within these seconds; 0 is at once.
  void Hide(const Rect& area, float seconds);
  /// The dust that hides something flies apart.
  void Burst();
  /// To both sides, further with more strength.
  void RunOut(const FootLine& foot, float strength);

  void Draw(Painter& painter) override;

 protected:
  void LateTick() override;

 private:
  /// A puff swells, stands and boils, then flies off and shrinks.
  struct Puff {
    Vector2 place, way;
    float size = 1;
    double born = 0, leaves = 0;
    float flight = 0.5f;  // seconds
    float phase = 0;      // of its boiling
  };
  void Add(Puff puff);
  /// 0 while the puff stays, 1 when it is gone.
  static float GoneOf(const Puff& puff, double now);
  static float SizeOf(const Puff& puff, double now);

  Asset<Sprite> _puff;
  Color _tint, _rim;
  float _rimWidth = 0.1f;
  std::vector<Puff> _puffs;  // those behind first
};
