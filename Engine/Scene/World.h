#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Scene/Making.h"
#include "Engine/Scene/SceneObject.h"

class Scene {
 public:
  explicit Scene(std::string_view name) : _name(name) {}
  const std::string& Name() const { return _name; }
  std::vector<Ref<SceneObject>> Roots() const;
  const std::vector<SceneObject*>& AllRoots() const { return _roots; }  ///< see `AllChildren`

 private:
  friend class SceneObject;
  friend class World;
  std::string _name;
  std::vector<SceneObject*> _roots;
};

/// All scenes and their objects. Runs the hooks of the frame.
class World {
 public:
  static Scene& AddScene(std::string_view name);
  static void RemoveScene(Scene& scene);
  static std::vector<Scene*> Scenes();
  static Scene* FindScene(std::string_view name);
  static Scene& ActiveScene();
  static void SetActiveScene(Scene& scene);
  /// Holds the objects that survive scene changes.
  static Scene& PersistentScene();

  /// Only active objects are found, in the order of the tree.
  static Ref<SceneObject> FindByName(std::string_view name);
  static Ref<SceneObject> FindByTag(std::string_view tag);
  static std::vector<Ref<SceneObject>> FindAllByTag(std::string_view tag);

  /// Finds live components by class or base class. Uses lists, because many callers ask every
  /// frame.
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

  // For other parts of the engine.
  /// Whether the object or one above it is marked.
  static bool IsGoing(const SceneObject& object);
  /// Changes whenever objects or components are made, removed or moved in the tree.
  static unsigned TreeVersion() { return _treeVersion; }
  /// Set by layouts. Called when children, their order or activity have changed.
  static inline void (*treeChanged)(SceneObject& parent) = nullptr;
  /// Called by layouts.
  static void TellRectChanged(Component& component);
  /// Called by colliders.
  static void TellTouching(const Ref<Collider>& own, const Ref<Collider>& other);

  // Called by the frame loop.
  static void StartNew();
  static void FixedTick();
  static void Tick();
  static void LateTick();
  static void RemoveMarked();
  static void AppPause(bool paused);
  static void AppQuit();
  /// Removes everything, even what persists.
  static void Clear();

 private:
  friend class Component;
  friend class Making;
  friend class SceneObject;
  enum class Hook { FixedTick, Tick, LateTick };
  static void Run(Hook hook);
  static void Register(Component& component);
  static void StartLater(Component& component);
  static bool Wakes();
  static void Mark(SceneObject& object);
  static void Mark(Component& component);
  static void TellTreeChanged(SceneObject* parent);

  struct Leaving;
  static void Remove(const std::vector<SceneObject*>& tops,
                     const std::vector<Component*>& components);
  static void End(Component& component);
  static void Forget(const Leaving& leaving);

  static inline unsigned _treeVersion = 0;
};
