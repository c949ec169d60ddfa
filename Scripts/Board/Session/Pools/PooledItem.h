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
  std::string Look;  ///< their template, where that has another name
  int PreAllocate = 1;
  bool AutoCleanup = false;  ///< each goes back by itself after `LifeTime`, and no sooner
  float LifeTime = 0;
  RECORD(Key, Look, PreAllocate, AutoCleanup, LifeTime)
};

/// What the pools put on each of their objects.
class PooledItem : public Component {
  FIELDS(Component)

 public:
  bool InUse() const { return _inUse; }
  /// Changes each time it is handed out; whatever answers later compares it first.
  int Number() const { return _number; }
  /// Only the first request counts.
  void ReturnToPool(float delay = 0);
  /// Whatever was requested: what carries it is about to go.
  void ReturnAtOnce() {
    if (_inUse) Return();
  }

  /// For a listener that takes itself off when it has heard.
  void OnNextReturn(std::function<void()> listener);

  Signal<> ReturnedToPool;  ///< each time

 private:
  friend class BoardPoolingManager;
  void Activate(const Vector3& position, const Quaternion& rotation);
  void Return();

  Ref<BoardPoolingManager> _manager;
  Vector3 _scale;  // as its template has them
  int _layer = 0;
  float _lifeTime = 0;  // 0 when its user returns it
  Timer _return;
  int _number = 0;
  bool _inUse = false, _sentToPool = false;
};
