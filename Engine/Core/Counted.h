#pragma once

#include "Engine/Core/Ref.h"

/// Base of everything that `Ref`s can point to and that may have coroutine members: scene objects,
/// components, and plain objects made with `Make`. An object ends when its owner drops it; its
/// memory stays while a task of the object runs.
class Counted {
 public:
  Counted() : _life(new Life) {}
  Counted(const Counted&) = delete;
  Counted& operator=(const Counted&) = delete;
  virtual ~Counted();

  Life* GetLife() const { return _life; }

 private:
  friend class Keeper;
  friend class World;
  template <class T>
  friend class Owner;

  void SetLife(Life::State state) { _life->_state = state; }
  void Keep() { ++_life->_kept; }
  void Release();

  Life* _life;
};

/// Keeps an object's memory, even after the object has ended. A task holds one for the object whose
/// member it runs.
class Keeper {
 public:
  Keeper() = default;
  explicit Keeper(const Counted* object) : _object(const_cast<Counted*>(object)) {
    if (_object) _object->Keep();
  }
  Keeper(Keeper&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
  Keeper& operator=(Keeper other) noexcept {
    std::swap(_object, other._object);
    return *this;
  }
  ~Keeper() {
    if (_object) _object->Release();
  }

 private:
  Counted* _object = nullptr;
};

/// The only owner of an object made with `Make`. The object ends with its owner.
template <class T>
class Owner {
 public:
  Owner() = default;
  Owner(std::nullptr_t) {}
  explicit Owner(T* made) : _object(made) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Owner(Owner<U>&& other) noexcept : _object(other.LetGo()) {}
  Owner(Owner&& other) noexcept : _object(other.LetGo()) {}
  /// Swaps, so that the old object lives as long as `other`: a list can be rearranged while its
  /// objects are compared.
  Owner& operator=(Owner&& other) noexcept {
    std::swap(_object, other._object);
    return *this;
  }
  ~Owner() { Reset(); }

  void Reset() {
    if (T* object = LetGo()) {
      static_cast<Counted*>(object)->SetLife(Life::State::Gone);
      static_cast<Counted*>(object)->Release();
    }
  }

  explicit operator bool() const { return _object != nullptr; }
  T* operator->() const { return _object; }
  T& operator*() const { return *_object; }
  T* Get() const { return _object; }
  operator Ref<T>() const { return Ref<T>(_object); }

 private:
  template <class>
  friend class Owner;
  T* LetGo() { return std::exchange(_object, nullptr); }

  T* _object = nullptr;
};

/// Makes a plain counted object: `Owner<BoardSession> session = Make<BoardSession>(level);`
template <class T, class... Args>
Owner<T> Make(Args&&... args) {
  return Owner<T>(new T(std::forward<Args>(args)...));
}
