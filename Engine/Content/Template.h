#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/World.h"

/// An object with its components and children, as data that code may read and change before
/// anything is made of it. What it extends has been merged in already. The notation stands in
/// Engine/Content/README.md.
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
  /// Whether it stands in the interface, and all below it too.
  bool IsElement() const;
  /// Lays more over it, as a template does over the one that it extends:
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

/// A scene's file: a node whose children are what stands in the scene without a parent.
class SceneFile : public Template {
 public:
  using Template::Template;
};

/// Makes what templates and scenes describe. All hooks run inside the call, when everything is
/// there.
namespace Templates {

/// None when the template is missing.
Ref<SceneObject> Make(const Asset<Template>& source, const Ref<SceneObject>& parent = nullptr);
Ref<SceneObject> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr);
/// For what is made once. What is made often becomes a `Template` first.
Ref<SceneObject> Make(const TemplateNode& node, const Ref<SceneObject>& parent = nullptr);
/// The component of the wanted class on or below what is made.
template <class T>
Ref<T> Make(std::string_view key, const Ref<SceneObject>& parent = nullptr) {
  Ref<SceneObject> made = Make(key, parent);
  return made ? made->GetBelow<T>(true) : nullptr;
}
/// Makes the roots of a scene, the children of its file's node; hooks run when all of them are
/// there.
void MakeRoots(const TemplateNode& node, Scene& scene);

/// Reads a node from a value in the notation of templates; problems are logged with file and place.
TemplateNode Read(const Value& value, const std::string& file);

}  // namespace Templates
