#pragma once

#include <atomic>
#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

class Counted;

/// The state of an object, shared by all `Ref`s to it. Outlives the object, until the last `Ref` is
/// gone.
class Life {
 public:
  enum class State : std::uint8_t {
    Alive,
    Marked,   ///< `Destroy` was called; usable until the frame's removals
    Leaving,  ///< its `OnDestroyed` calls are running
    Gone,
  };

  Life();

  bool Tests() const { return _state == State::Alive || _state == State::Leaving; }
  bool IsUsable() const { return _state != State::Gone; }
  State Now() const { return _state; }
  /// Counts up with each object made, so that lists ordered by it are the same in every run.
  std::uint32_t Number() const { return _number; }

  void Remember() { _remembered.fetch_add(1, std::memory_order_relaxed); }
  void Forget();

 private:
  friend class Counted;
  std::atomic<std::uint32_t> _remembered{1};
  std::uint32_t _kept = 1;  // by the owner, and by each running task of the object
  std::uint32_t _number;
  State _state = State::Alive;
};

/// Throws the error for using an object that is gone or never existed. The error names the type.
[[noreturn]] void ThrowGone(const std::type_info& refType);
/// A type's name as it is written in code.
std::string ReadableName(const char* typeName);

/// Refers to an object without owning it. Tests false from `Destroy` on, except while `OnDestroyed`
/// runs, but the object stays usable until its removal; after that, any use throws an error that
/// names the type. Needs only a forward declaration, and can be a key even after the object is
/// gone. Other threads may hold a `Ref`, but not use it.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : _object(object), _life(object ? LifeOf(object) : nullptr) { Remember(); }
  template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
  Ref(const Ref<U>& other) : _object(other._object), _life(other._life) {
    Remember();
  }
  Ref(const Ref& other) : _object(other._object), _life(other._life) { Remember(); }
  Ref(Ref&& other) noexcept
      : _object(std::exchange(other._object, nullptr)),
        _life(std::exchange(other._life, nullptr)) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(_object, other._object);
    std::swap(_life, other._life);
    return *this;
  }
  ~Ref() {
    if (_life) _life->Forget();
  }

  explicit operator bool() const { return _life && _life->Tests(); }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  /// The object. Throws if there is none or it is gone.
  T* Get() const {
    if (!_life || !_life->IsUsable()) ThrowGone(typeid(Ref<T>));
    return _object;
  }
  /// The object, or null when this tests false.
  T* OrNull() const { return *this ? _object : nullptr; }
  /// The object, or null if none is set. Throws if the object is gone.
  T* IfAny() const { return _life ? Get() : nullptr; }

  /// Whether both refer to the same object, even if it is gone.
  friend bool operator==(const Ref& a, const Ref& b) { return a._life == b._life; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
  friend std::strong_ordering operator<=>(const Ref& a, const Ref& b) {
    return a.Number() <=> b.Number();
  }
  std::size_t Hash() const { return Number(); }

 private:
  template <class>
  friend class Ref;
  template <class U>
  static Life* LifeOf(U* object) {
    return object->GetLife();
  }
  void Remember() {
    if (_life) _life->Remember();
  }
  std::uint32_t Number() const { return _life ? _life->Number() : 0; }

  T* _object = nullptr;
  Life* _life = nullptr;
};

template <class T>
struct std::hash<Ref<T>> {
  std::size_t operator()(const Ref<T>& ref) const { return ref.Hash(); }
};
