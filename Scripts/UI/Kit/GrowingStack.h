#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Something that grows part by part, such as a sundae or a jar of sweets.
class GrowingStack : public Component {
  FIELDS(Component, _parts, _dropHeight)
  METHODS(Grow)

 public:
  int PartCount() const { return static_cast<int>(_parts.size()); }
  /// Shows only the first `count` parts.
  void Show(int count);
  /// Lets the next part drop in, if there is one.
  void Grow();

 private:
  std::vector<Ref<SceneObject>> _parts;  // in the order in which they appear
  float _dropHeight = 200;
  int _shown = 0;
};
