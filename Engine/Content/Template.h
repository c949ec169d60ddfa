#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/World.h"

/// An object with its components and children, as data that code may read and change before
/// anything is made of it. What it extends has been merged in already.
struct TemplateNode {
  std::string name;
  std::string tag;
  std::string layer;
  bool active = true;
  ValueMap components;  ///< class name -> its fields; a list for several of one class
  ValueMap events;      ///< control event -> "Class.Method", or a map {"call", "with"}
  std::vector<TemplateNode> children;
  std::string file;  ///< where it was written, for messages

  TemplateNode* Child(std::string_view path);
};

/// A template file, or what code has made of one.
class Template {
 public:
  explicit Template(TemplateNode root) : _root(std::move(root)) {}
  const TemplateNode& Root() const { return _root; }

 private:
  TemplateNode _root;
};

/// Makes what templates and scenes describe. All hooks run inside the call, when everything is
/// there.
namespace Templates {

/// None when the template is missing.
Ref<SceneObject> Make(const Asset<Template>& source, const Ref<SceneObject>& parent = nullptr);
Ref<SceneObject> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr);
Ref<SceneObject> Make(const TemplateNode& node, const Ref<SceneObject>& parent = nullptr);
/// The component of the wanted class on or below what is made.
template <class T>
Ref<T> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr) {
  Ref<SceneObject> made = Make(key, parent);
  return made ? made->GetBelow<T>(true) : nullptr;
}

/// Makes the roots of a scene, the children of its file's node; hooks run when all are there.
void MakeRoots(const TemplateNode& node, Scene& scene);

/// Reads a node from a value in the notation of templates; problems are logged with file and place.
TemplateNode Read(const Value& value, const std::string& file);

}  // namespace Templates
