#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/World.h"

/// The description of an object with its components and children. Code may read and change it
/// before making objects from it. The template that it extends is already merged in.
/// Engine/Content/README.md explains the notation.
struct TemplateNode {
  std::string name;
  std::string tag;
  std::string layer;  ///< that of its parent when empty
  bool active = true;
  Vector3 position;
  Quaternion rotation;
  Vector3 scale{1, 1, 1};
  Value rect;           ///< how an interface element lies in its parent; none in the world
  ValueMap components;  ///< class name -> its fields; a list for several of one class
  ValueMap events;      ///< control event -> what it calls
  std::vector<TemplateNode> children;
  std::string file;  ///< where it was written, for messages

  /// By a path of names, "Row/Icon"; null when there is none.
  TemplateNode* Child(std::string_view path);
  /// All below an element are elements too.
  bool IsElement() const;
  /// Changes the node in the notation of templates, as a template changes the one that it extends:
  ///   node.Change("text", "Btn_Rate");
  ///   node.Change("Image", ValueMap{{"_fillAmount", 0.5}});
  void Change(std::string_view word, const Value& value);
  void Change(const Value& words);
};

class TemplatePlan;

/// A template file, or what code has made of one.
class Template {
 public:
  explicit Template(TemplateNode root) : _root(std::move(root)) {}
  const TemplateNode& Root() const { return _root; }

 private:
  friend class TemplatePlan;
  TemplateNode _root;
  mutable std::shared_ptr<const TemplatePlan> _plan;  // made when first needed
};

/// A scene's file: a node whose children are the scene's objects without a parent.
class SceneFile : public Template {
 public:
  using Template::Template;
};

/// Makes objects from templates and scenes. All hooks run inside the call, when everything is
/// there.
namespace Templates {

/// None when the template is missing.
Ref<SceneObject> Make(const Asset<Template>& source, const Ref<SceneObject>& parent = nullptr);
Ref<SceneObject> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr);
/// For objects that are made once. To make many, create a `Template` from the node first.
Ref<SceneObject> Make(const TemplateNode& node, const Ref<SceneObject>& parent = nullptr);
/// Returns the component of class T, on or below the root.
template <class T>
Ref<T> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr) {
  Ref<SceneObject> made = Make(key, parent);
  return made ? made->GetBelow<T>(true) : nullptr;
}
/// Makes the children of `node`, without a parent. Hooks run when all of them are there.
void MakeRoots(const TemplateNode& node, Scene& scene);

/// Reads the notation of templates. Problems are logged with file and place.
TemplateNode Read(const Value& value, const std::string& file);

}  // namespace Templates
