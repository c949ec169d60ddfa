#pragma once

#include <vector>

#include "Engine/Depth/DepthOrder.h"
#include "Engine/Drawing/Renderer.h"

/// Stands on the ground of a map that is seen from a little above, and is drawn as one. What stands
/// farther down is drawn in front, by the line on which each thing's foot touches the ground.
/// Switched off, it keeps its distance, and its parts may leave it for one of their own.
class IsoObject : public RendererGroup {
  FIELDS(RendererGroup, _baseline, _height, _raised, _walks)

 public:
  /// How far it is above the ground: it is drawn higher, and in front of no more than before.
  float Height() const { return _height; }
  void SetHeight(float height);
  /// Walkers are placed among the others in each frame.
  bool Walks() const { return _walks; }
  /// Where its foot is now.
  FootLine Foot() const;
  /// From left to right, relative to its place. One that stands still is to be placed anew after
  /// it.
  void SetBaseline(FootLine line) { _baseline = std::move(line); }

  /// Gives all of them their distances from the viewer, between `DepthOrder::Nearest` and
  /// `Farthest`; for the frame loop.
  static void SortAll();

 protected:
  void OnCreated() override;

 private:
  FootLine _baseline;  // from left to right, relative to its place; none for a point
  float _height = 0;
  Ref<SceneObject> _raised;  // what goes up with the height; the whole object if none is named
  bool _walks = false;
  bool _holdsAnother = false;  // which then stands for both
};
