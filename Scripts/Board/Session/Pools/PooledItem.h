#pragma once

#include <string>

#include "Engine/Core/Signal.h"
#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Time/Timers.h"

class BoardPoolingManager;

/// How the objects of one name are pooled.
struct AddressableObject {
  std::string Key;
  std::string Look;  ///< the template, if it has another name
  int PreAllocate = 1;
  bool AutoCleanup = false;  ///< each returns by itself after `LifeTime`, not sooner
  float LifeTime = 0;
  RECORD(Key, Look, PreAllocate, AutoCleanup, LifeTime)
};

/// Added by the pools to each of their objects.
class PooledItem : public Component {
  FIELDS(Component)

 public:
  bool InUse() const { return _inUse; }
  /// Changes each time the object is handed out. Delayed callbacks compare it first.
  int Number() const { return _number; }
  /// Only the first request counts.
  void ReturnToPool(float delay = 0);
  /// For an object whose parent is about to be destroyed. Replaces a delayed return.
  void ReturnAtOnce() {
    if (_inUse) Return();
  }

  /// Calls the listener at the next return only.
  void OnNextReturn(std::function<void()> listener);

  Signal<> ReturnedToPool;  ///< at every return

 private:
  friend class BoardPoolingManager;
  void Activate(const Vector3& position, const Quaternion& rotation);
  void Return();

  Ref<BoardPoolingManager> _manager;
  Vector3 _scale;  // as its template has them
  int _layer = 0;
  float _lifeTime = 0;  // 0 if its user returns it
  Timer _return;
  int _number = 0;
  bool _inUse = false, _sentToPool = false;
};
