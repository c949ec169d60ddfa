#include "Engine/Input/ObjectPaths.h"

#include <algorithm>
#include <functional>

#include "Engine/Scene/World.h"

namespace {

using Objects = std::vector<Ref<SceneObject>>;

/// Only active objects, in the order of the scenes and their trees.
Objects FindAll(const std::function<bool(const SceneObject&)>& isWanted) {
  Objects found;
  std::function<void(const Ref<SceneObject>&)> search = [&](const Ref<SceneObject>& object) {
    if (!object->IsActive()) return;
    if (isWanted(*object)) found.push_back(object);
    for (const Ref<SceneObject>& child : object->Children()) search(child);
  };
  for (Scene* scene : World::Scenes()) std::ranges::for_each(scene->Roots(), search);
  return found;
}

/// Follows the path exactly, or else with other objects between its steps.
Ref<SceneObject> FindBelow(const SceneObject& object, std::string_view path) {
  if (Ref<SceneObject> found = object.Find(path)) return found;
  std::size_t slash = path.find('/');
  for (const Ref<SceneObject>& child : object.Children()) {
    if (!child->IsActive()) continue;
    Ref<SceneObject> found;
    if (slash != path.npos && child->Name() == path.substr(0, slash))
      found = FindBelow(*child, path.substr(slash + 1));
    if (!found) found = FindBelow(*child, path);
    if (found) return found;
  }
  return nullptr;
}

}  // namespace

Objects FollowPath(std::string_view path) {
  std::size_t slash = path.find('/');
  std::string_view start = path.substr(0, slash);
  Objects found = FindAll([&](const SceneObject& object) { return object.Name() == start; });
  if (slash == path.npos) return found;
  if (const Class* type = Class::Find(start); type && found.empty())
    found = FindAll([&](const SceneObject& object) { return object.FindComponent(*type); });
  for (Ref<SceneObject>& object : found) object = FindBelow(*object, path.substr(slash + 1));
  std::erase_if(found, [](const Ref<SceneObject>& object) { return !object; });
  return found;
}
