#pragma once

#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Makes a tree of objects whose hooks run only when all of it is there, fields and references
/// filled.
class Making {
 public:
  /// `scene`: where objects without a parent belong; the active one when null.
  explicit Making(Scene* scene = nullptr) : _scene(scene) {}

  SceneObject& NewObject(std::string_view name, SceneObject* parent);
  /// Null, and a log line, for an abstract class or one that is no component.
  Component* NewComponent(SceneObject& object, const Class& type);
  /// `OnCreated` of all, hidden ones too; then `OnActivated` of those that are active after that.
  void Wake();

 private:
  Scene* _scene;
  std::vector<SceneObject*> _objects;
  std::vector<Component*> _components;
};
