#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Class.h"
#include "Engine/Math/Affine.h"
#include "Engine/Scene/Component.h"

class Scene;

/// One thing in a scene: a name, a place, children and components. Lives until it is destroyed or
/// its scene ends.
class SceneObject final : public Counted {
 public:
  /// An empty, active object; without a parent it belongs to the active scene.
  static Ref<SceneObject> Make(std::string_view name, const Ref<SceneObject>& parent = nullptr);

  const std::string& Name() const { return _name; }
  void SetName(std::string_view name) { _name = name; }
  const std::string& Tag() const { return _tag; }
  void SetTag(std::string_view tag) { _tag = tag; }
  /// For cameras and touches; see Engine/Drawing/Layers.h.
  int Layer() const { return _layer; }
  void SetLayer(int layer, bool withChildren = false);

  /// `IsOn` is the object's own switch. `IsActive` tells whether all its parents are on too.
  bool IsOn() const { return _on; }
  bool IsActive() const { return _active; }
  void SetActive(bool on);

  /// Marks the object at once. At the end of the frame it is removed, with all that is then below
  /// it.
  void Destroy();
  void Destroy(double afterSeconds);
  bool IsMarked() const { return !GetLife()->Tests(); }

  // The tree. Marked children are not counted.
  Ref<SceneObject> Parent() const { return _parent; }
  /// Keeps the place in the world, or the place relative to the parent.
  void SetParent(const Ref<SceneObject>& parent, bool keepWorldPlace = true);
  std::vector<Ref<SceneObject>> Children() const;
  /// All children, even marked ones, without a copy. For loops of the engine that do not change the
  /// tree.
  const std::vector<SceneObject*>& AllChildren() const { return _children; }
  int ChildCount() const;
  Ref<SceneObject> Child(int index) const;
  int Index() const;
  void SetIndex(int index);
  void MoveToFront() { SetIndex(1 << 30); }  ///< drawn last
  void MoveToBack() { SetIndex(0); }
  bool IsBelow(const SceneObject& other) const;  ///< or the same
  /// By a path: "Row/Icon", "../Title", "/Root/Map", "."; none when there is no such object.
  Ref<SceneObject> Find(std::string_view path) const;
  /// Survives scene changes with its whole subtree. Only for objects without a parent.
  void Persist();
  Scene* GetScene() const;

  // The place.
  const Vector3& LocalPosition() const {
    Settle();
    return _position;
  }
  const Quaternion& LocalRotation() const { return _rotation; }
  const Vector3& LocalScale() const { return _scale; }
  void SetLocalPosition(const Vector3& position);
  void SetLocalRotation(const Quaternion& rotation);
  void SetLocalScale(const Vector3& scale);
  Vector3 Position() const { return World().origin; }
  Quaternion Rotation() const;
  Vector3 Scale() const;
  void SetPosition(const Vector3& position);
  void SetRotation(const Quaternion& rotation);
  const Affine& World() const;
  Vector3 ToWorld(const Vector3& local) const { return World().Point(local); }
  Vector3 ToLocal(const Vector3& world) const { return World().Inverse().Point(world); }
  /// Changes whenever the place in the world may have changed.
  unsigned PlaceVersion() const;

  // For layouts.
  /// Called before places are read; null if no layout waits.
  static inline void (*settlePlaces)() = nullptr;
  const Vector3& UnsettledPosition() const { return _position; }
  /// Counts how often the position was set.
  unsigned Moves() const { return _moves; }

  // Components, by class or base class.
  template <class T>
  Ref<T> Add() {
    return static_cast<T*>(AddComponent(Class::Of<T>()));
  }
  template <class T>
  Ref<T> Get() const {
    return static_cast<T*>(FindComponent(Class::Of<T>()));
  }
  template <class T>
  Ref<T> GetOrAdd() {
    Ref<T> found = Get<T>();
    return found ? found : Add<T>();
  }
  template <class T>
  std::vector<Ref<T>> GetAll() const {
    return Cast<T>(FindComponents(Class::Of<T>(), Where::Here, true));
  }
  /// On this object or below it, this one first.
  template <class T>
  Ref<T> GetBelow(bool hiddenToo = false) const {
    return static_cast<T*>(FindComponentBelow(Class::Of<T>(), hiddenToo));
  }
  template <class T>
  std::vector<Ref<T>> GetAllBelow(bool hiddenToo = false) const {
    return Cast<T>(FindComponents(Class::Of<T>(), Where::Below, hiddenToo));
  }
  /// On this object or the nearest parent that has one.
  template <class T>
  Ref<T> GetAbove() const {
    return static_cast<T*>(FindComponentAbove(Class::Of<T>()));
  }
  /// The first component that is also a T, where T is not a component class but an interface that
  /// several of them have.
  template <class T>
  T* As() const {
    for (Component* component : _components) {
      if (T* found = dynamic_cast<T*>(component)) return found;
    }
    return nullptr;
  }

  Component* AddComponent(const Class& type);
  Component* FindComponent(const Class& type, bool exactly = false) const;
  Component* FindComponentBelow(const Class& type, bool hiddenToo) const;
  Component* FindComponentAbove(const Class& type) const;
  enum class Where { Here, Below };
  std::vector<Component*> FindComponents(const Class& type, Where where, bool hiddenToo) const;
  const std::vector<Component*>& Components() const { return _components; }

 private:
  friend class Component;
  friend class Making;
  friend class World;

  explicit SceneObject(std::string_view name) : _name(name) {}
  template <class T>
  static std::vector<Ref<T>> Cast(const std::vector<Component*>& components) {
    std::vector<Ref<T>> cast;
    cast.reserve(components.size());
    for (Component* component : components) cast.push_back(static_cast<T*>(component));
    return cast;
  }
  void Collect(const Class& type, bool hiddenToo, std::vector<Component*>& into) const;
  std::vector<SceneObject*>& Siblings();
  void MoveTo(SceneObject* parent, Scene* scene);
  void RefreshActive();
  void CollectActivityChanges(std::vector<SceneObject*>& changed);
  void MarkPlaceChanged();
  static void Settle() {
    if (settlePlaces) settlePlaces();
  }

  std::string _name, _tag;
  SceneObject* _parent = nullptr;
  Scene* _scene = nullptr;  // of objects without a parent
  std::vector<SceneObject*> _children;
  std::vector<Component*> _components;
  Vector3 _position;
  Quaternion _rotation;
  Vector3 _scale{1, 1, 1};
  mutable Affine _world;
  unsigned _moves = 0;
  mutable unsigned _placeVersion = 0;
  mutable bool _placeChanged = true;
  bool _on = true;
  bool _active = true;
  int _layer = 0;
};

template <class T>
Ref<T> Component::Get() const {
  return Object()->template Get<T>();
}
