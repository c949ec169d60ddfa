#pragma once

#include "Engine/Drawing/Layers.h"
#include "Engine/Math/Affine.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// Looks at the world along z. Cameras draw in order of their depth. A camera sees its render
/// layers and, if it names any sorting layers, only those.
class Camera : public Component {
  FIELDS(Component, _size, _depth, _renderLayers, _sortingLayers, _background, _clears)

 public:
  /// Half of the height that is seen, in world units.
  float Size() const { return _size; }
  void SetSize(float size) { _size = size; }
  float Depth() const { return _depth; }
  bool Sees(int renderLayer, int sortingLayer) const;
  const Color& Background() const { return _background; }

  // Screen points are pixels from the lower left, viewport points 0 to 1.
  Vector2 WorldToScreen(const Vector3& world) const;
  Vector3 ScreenToWorld(Vector2 screen) const;  ///< at the camera's own z
  Vector2 WorldToViewport(const Vector3& world) const;
  Vector3 ViewportToWorld(Vector2 viewport) const;
  Affine ToPixels() const;
  /// The part of the world that is seen, and its width divided by its height.
  Rect View() const;
  float Aspect() const;

  /// A shake that swells to `strength` units, and fades out from `fadeOutAt` on. Several shakes add
  /// up.
  struct Tremor {
    float strength = 0, speed = 1;
    float fadeIn = 0, fadeOutAt = 0, fadeOut = 0;
  };
  void Shake(const Tremor& tremor);
  void Shake(float strength, float seconds) { Shake({.strength = strength, .fadeOut = seconds}); }
  /// Adds an offset to the shakes, until it is set again.
  void SetNoise(Vector2 offset) { _noise = offset; }
  /// How far the camera is off its place now. Only drawing uses this, not the conversions.
  Vector2 ShakeOffset() const;
  /// A point that sways about the middle, at most a unit away from it either way.
  static Vector2 Sway(double time);
  bool Clears() const { return _clears; }

  void FieldsChanged() override;

  /// The camera tagged "MainCamera", or any.
  static Ref<Camera> Main();

 private:
  float _size = 5;
  float _depth = 0;
  std::vector<std::string> _renderLayers, _sortingLayers;
  std::uint32_t _renderMask = Layers::Everything, _sortingMask = Layers::Everything;
  Color _background{0, 0, 0, 0};
  bool _clears = false;
  std::vector<std::pair<Tremor, double>> _tremors;  // each with the time when it began
  Vector2 _noise;
};
