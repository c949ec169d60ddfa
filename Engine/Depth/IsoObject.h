#pragma once

#include <vector>

#include "Engine/Depth/DepthOrder.h"
#include "Engine/Drawing/Renderer.h"

/// A thing on the ground of a map that is seen from a little above. It is drawn as one. What stands
/// farther down is drawn in front, by the line on which each thing's foot touches the ground. If it
/// is switched off, it keeps its distance, and its parts may have distances of their own.
class IsoObject : public RendererGroup {
  FIELDS(RendererGroup, _baseline, _height, _raised, _walks)

 public:
  /// How far the object is above the ground. It is drawn higher, but in front of no more than
  /// before.
  float Height() const { return _height; }
  void SetHeight(float height);
  /// Walkers are placed among the others in each frame.
  bool Walks() const { return _walks; }
  /// Where its foot is now.
  FootLine Foot() const;
  /// `line` runs from left to right, relative to the object's place. Set the place of a still
  /// object again after this, or it is not sorted again.
  void SetBaseline(FootLine line) { _baseline = std::move(line); }

  /// Called by the frame loop. Gives all objects their distances from the viewer, between
  /// `DepthOrder::Nearest` and `Farthest`.
  static void SortAll();

 protected:
  void OnCreated() override;

 private:
  FootLine _baseline;  // from left to right, relative to its place; none for a point
  float _height = 0;
  Ref<SceneObject> _raised;  // what rises with the height; by default the whole object
  bool _walks = false;
  bool _holdsAnother = false;  // another object below this one is sorted in its place
};
