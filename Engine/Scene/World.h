#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// A loaded scene: its name and what stands in it without a parent.
class Scene {
 public:
  explicit Scene(std::string_view name) : _name(name) {}
  const std::string& Name() const { return _name; }
  std::vector<Ref<SceneObject>> Roots() const;
  const std::vector<SceneObject*>& AllRoots() const { return _roots; }  ///< see `AllChildren`

 private:
  friend class Making;
  friend class SceneObject;
  friend class World;
  std::string _name;
  std::vector<SceneObject*> _roots;
};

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
  friend class SceneObject;
  Scene* _scene;
  std::vector<Ref<SceneObject>> _objects;
  std::vector<Ref<Component>> _components;
};

/// All scenes and what lives in them; runs the hooks of the frame.
class World {
 public:
  static Scene& AddScene(std::string_view name);
  /// Destroys what stands in it, but for what persists.
  static void RemoveScene(Scene& scene);
  static std::vector<Scene*> Scenes();
  static Scene* FindScene(std::string_view name);
  static Scene& ActiveScene();
  static void SetActiveScene(Scene& scene);
  /// Where objects stand that survive scene changes.
  static Scene& PersistentScene();

  /// Active objects, in the order of the tree.
  static Ref<SceneObject> FindByName(std::string_view name);
  static Ref<SceneObject> FindByTag(std::string_view tag);
  static std::vector<Ref<SceneObject>> FindAllByTag(std::string_view tag);

  /// Live components by class or base class; asked every frame, so answered from lists.
  template <class T>
  static Ref<T> FindAny(bool hiddenToo = false) {
    return static_cast<T*>(FindComponent(Class::Of<T>(), hiddenToo));
  }
  template <class T>
  static std::vector<Ref<T>> FindAll(bool hiddenToo = false) {
    return SceneObject::Cast<T>(FindComponents(Class::Of<T>(), hiddenToo));
  }
  static Component* FindComponent(const Class& type, bool hiddenToo);
  static std::vector<Component*> FindComponents(const Class& type, bool hiddenToo);

  // For the frame loop.
  static void StartNew();
  static void FixedTick();
  static void Tick();
  static void LateTick();
  static void RemoveMarked();
  static void AppPause(bool paused);
  static void AppQuit();
  /// Destroys everything, what persists too.
  static void Clear();
  /// Told when an object got other children, or children in another order or activity: layouts
  /// follow it.
  static inline void (*treeChanged)(SceneObject& parent) = nullptr;
  /// For layouts: the component's rectangle has another size.
  static void TellRectChanged(Component& component);
  /// Changes whenever objects or components come, go or take another place in the tree.
  static unsigned TreeVersion() { return _treeVersion; }
  /// Marked, or below something marked.
  static bool IsGoing(const SceneObject& object);

 private:
  friend class Component;
  friend class Making;
  friend class SceneObject;
  enum class Hook { FixedTick, Tick, LateTick };
  static void Run(Hook hook);
  static void Register(Component& component);
  static void StartLater(Component& component);
  static void Mark(SceneObject& object);
  static void Mark(Component& component);
  static void TellTreeChanged(SceneObject* parent);
  static void Remove(const std::vector<SceneObject*>& tops, std::vector<Component*> components);
  static void Forget(const std::vector<Component*>& gone);

  static inline unsigned _treeVersion = 0;
};
