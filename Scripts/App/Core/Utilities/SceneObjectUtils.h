#pragma once

#include <string_view>
#include <vector>

#include "Engine/Drawing/Layers.h"
#include "Engine/Scene/SceneObject.h"

namespace SceneObjectUtils {

/// Puts an object and all below it on a render layer.
inline void SetSceneObjectLayerRecursively(const Ref<SceneObject>& object, int layer) {
  object->SetLayer(layer, true);
}
inline void SetSceneObjectLayerRecursively(const Ref<SceneObject>& object, std::string_view layer) {
  SetSceneObjectLayerRecursively(object, Layers::Render(layer));
}

/// Adds all that is below `parent` to the list, each object before its children.
inline void BuildSceneObjectList(std::vector<Ref<SceneObject>>& list,
                                 const Ref<SceneObject>& parent) {
  if (!parent) return;
  for (const Ref<SceneObject>& child : parent->Children()) {
    list.push_back(child);
    BuildSceneObjectList(list, child);
  }
}
inline std::vector<Ref<SceneObject>> GetAllSceneObjects(const Ref<SceneObject>& object) {
  std::vector<Ref<SceneObject>> list;
  BuildSceneObjectList(list, object);
  return list;
}

/// None if `object` is none.
template <class T>
Ref<T> GetOrAddComponent(const Ref<SceneObject>& object) {
  return object ? object->GetOrAdd<T>() : nullptr;
}

}  // namespace SceneObjectUtils
