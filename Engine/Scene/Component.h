#pragma once

#include <functional>
#include <utility>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Fields.h"
#include "Engine/Tasks/Routines.h"
#include "Engine/Tasks/Task.h"

class Class;
class Collider;
class SceneObject;

/// Gives a scene object behaviour. Each class of components lists its fields, is registered, and
/// overrides the hooks that it needs. Constructors must have no side effects; use `OnCreated`
/// instead.
class Component : public Counted {
 public:
  using Super = Counted;
  using HookBase = Component;

  const Ref<SceneObject>& Object() const { return _object; }
  const Class& GetClass() const { return *_class; }

  /// The component's own switch, apart from its object's.
  bool IsEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  /// Whether the object is active and the component is enabled.
  bool IsActive() const { return _heardActivated; }
  /// At the end of the frame. The object stays.
  void RemoveComponent();

  /// Runs a member task that ends when the object is hidden or destroyed:
  ///   StartRoutine(&Lamp::Blink, 3);
  template <class T, class Result, class... Parameters, class... Args>
  Task<> StartRoutine(Task<Result> (T::*method)(Parameters...), Args&&... args) {
    return StartRoutine(
        [&]() -> Task<> { return (static_cast<T*>(this)->*method)(std::forward<Args>(args)...); });
  }
  /// Runs a free task, or one of another object, as this component's routine:
  ///   StartRoutine([&] { return Shake(camera); });
  Task<> StartRoutine(const std::function<Task<>()>& begin);
  void StopRoutines() { _routines.StopAll(); }

  /// A callback that does nothing once this component is gone.
  template <class F>
  auto Bind(F call) {
    return [alive = Ref<Component>(this), call = std::move(call)](auto&&... args) mutable {
      if (alive) call(std::forward<decltype(args)>(args)...);
    };
  }
  /// A callback that does nothing once this component has been hidden, even if it is shown again:
  /// for pooled objects.
  template <class F>
  auto BindActive(F call) {
    return [alive = Ref<Component>(this), turn = _turn,
            call = std::move(call)](auto&&... args) mutable {
      if (alive && alive->_turn == turn) call(std::forward<decltype(args)>(args)...);
    };
  }

  template <class T>
  Ref<T> Get() const;

  template <class Visitor>
  void VisitFields(Visitor&) {}
  template <class Visitor>
  void VisitMethods(Visitor&) {}
  /// Called when data, a clip or a tween has set fields. The engine's own components then apply
  /// them.
  virtual void FieldsChanged() {}

 protected:
  Component() = default;

  virtual void OnCreated() {}    ///< once, when the whole template is there, even if hidden
  virtual void OnActivated() {}  ///< active from now on; strictly in turn with `OnDeactivated`
  virtual void OnDeactivated() {}
  virtual void OnStarted() {}  ///< once, before its first frame
  virtual void FixedTick() {}  ///< every frame, in this order
  virtual void Tick() {}
  virtual void LateTick() {}
  virtual void OnDestroyed() {}  ///< once, if `OnCreated` ran
  virtual void OnAppPause(bool paused) {}
  virtual void OnAppQuit() {}
  virtual void OnRectChanged() {}                  ///< the object's rectangle changed size
  virtual void OnTouching(Ref<Collider> other) {}  ///< `other` now touches a collider of the object

 private:
  friend class Making;
  friend class SceneObject;
  friend class World;
  friend struct ClassAccess;

  enum class Stage : std::uint8_t {
    Built,
    Created,  ///< `OnCreated` has begun; others made with it may wait for theirs
    Awake,    ///< gets `OnActivated` and `OnDeactivated`
    Leaving,
  };

  void RefreshActive();

  const Class* _class = nullptr;
  Ref<SceneObject> _object;
  Routines _routines;
  unsigned _turn = 0;  // counts deactivations
  Stage _stage = Stage::Built;
  bool _enabled = true;
  bool _started = false;
  bool _heardActivated = false;
  bool _refreshing = false;
};
