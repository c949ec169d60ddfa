#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

/// What only an open place on the world map shows, such as its name, and what covers a closed one.
class WorldMapPopupPin : public Component {
  FIELDS(Component, _decorations, _covers)

 public:
  void EnableDecorations(bool enable) {
    for (const Ref<SceneObject>& decoration : _decorations) {
      if (decoration) decoration->SetActive(enable);
    }
    for (const Ref<SceneObject>& cover : _covers) cover->SetActive(!enable);
  }

 private:
  std::vector<Ref<SceneObject>> _decorations, _covers;
};
