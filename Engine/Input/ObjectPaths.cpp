#include "Engine/Input/ObjectPaths.h"

#include <algorithm>
#include <functional>

#include "Engine/Scene/World.h"

namespace {

using Objects = std::vector<Ref<SceneObject>>;

/// Those that are shown, in the order of the scenes and their trees.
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

}  // namespace

Objects FollowPath(std::string_view path) {
  std::size_t slash = path.find('/');
  std::string_view start = path.substr(0, slash);
  Objects found = FindAll([&](const SceneObject& object) { return object.Name() == start; });
  if (slash == path.npos) return found;
  if (const Class* type = Class::Find(start); type && found.empty())
    found = FindAll([&](const SceneObject& object) { return object.FindComponent(*type); });
  for (Ref<SceneObject>& object : found) object = object->Find(path.substr(slash + 1));
  std::erase_if(found, [](const Ref<SceneObject>& object) { return !object; });
  return found;
}
