#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

/// What only an open place on the world map shows, such as its flag.
class WorldMapPopupPin : public Component {
  FIELDS(Component, _decorations)

 public:
  void EnableDecorations(bool enable) {
    for (const Ref<SceneObject>& decoration : _decorations) {
      if (decoration) decoration->SetActive(enable);
    }
  }

 private:
  std::vector<Ref<SceneObject>> _decorations;
};
