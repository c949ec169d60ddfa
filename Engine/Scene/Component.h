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

/// What gives a scene object its behaviour. Its class lists its fields, is registered, and
/// overrides the hooks it needs. Constructors have no side effects; `OnCreated` is where life
/// begins.
class Component : public Counted {
 public:
  using Super = Counted;
  using HookBase = Component;

  const Ref<SceneObject>& Object() const { return _object; }
  const Class& GetClass() const { return *_class; }

  /// Switched on and off apart from its object.
  bool IsEnabled() const { return _enabled; }
  void SetEnabled(bool enabled);
  /// On an active object, and switched on.
  bool IsActive() const { return _heardActivated; }
  /// Takes this component alone off its object, at the end of the frame.
  void RemoveComponent();

  /// Runs a member task that ends when the object is hidden or destroyed:
  ///   StartRoutine(&Lamp::Blink, 3);
  template <class T, class Result, class... Parameters, class... Args>
  Task<> StartRoutine(Task<Result> (T::*method)(Parameters...), Args&&... args) {
    return StartRoutine(
        [&]() -> Task<> { return (static_cast<T*>(this)->*method)(std::forward<Args>(args)...); });
  }
  /// Runs another object's or a free task as this component's routine:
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
  /// Data, a clip or a tween has written fields; the engine's own components take the change over.
  virtual void FieldsChanged() {}

 protected:
  Component() = default;

  virtual void OnCreated() {}    ///< once, when the whole template is there, hidden or not
  virtual void OnActivated() {}  ///< active from now on; strictly in turn with `OnDeactivated`
  virtual void OnDeactivated() {}
  virtual void OnStarted() {}  ///< once, before its first frame
  virtual void FixedTick() {}  ///< every frame, in this order
  virtual void Tick() {}
  virtual void LateTick() {}
  virtual void OnDestroyed() {}  ///< once, if `OnCreated` ran
  virtual void OnAppPause(bool paused) {}
  virtual void OnAppQuit() {}
  virtual void OnRectChanged() {}                  ///< the object's rectangle has another size
  virtual void OnTouching(Ref<Collider> other) {}  ///< began to touch one of the object's colliders

 private:
  friend class Making;
  friend class SceneObject;
  friend class World;
  friend struct ClassAccess;

  enum class Stage : std::uint8_t {
    Built,
    Created,  ///< `OnCreated` has its turn, or waits for that of the others
    Awake,    ///< hears of its activity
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
