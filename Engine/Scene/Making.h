#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Makes a tree of objects. Their hooks run only when the whole tree is there, with fields and
/// references filled.
class Making {
 public:
  /// Objects without a parent belong to `scene`, or to the active scene if it is null.
  explicit Making(Scene* scene = nullptr) : _scene(scene) {}

  SceneObject& NewObject(std::string_view name, SceneObject* parent);
  /// Null, and a log line, for an abstract class or one that is no component.
  Component* NewComponent(SceneObject& object, const Class& type);
  /// Calls `OnCreated` of all components, even hidden ones, then `OnActivated` of those that are
  /// active after that.
  void Wake();

 private:
  Scene* _scene;
  std::vector<SceneObject*> _objects;
  std::vector<Component*> _components;
};
