#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <map>
#include <typeindex>
#include <vector>

#include "Engine/Scene/Component.h"

/// Base of every event record. Records are plain:
///   Events::Raise(AppEvent{.EventType = AppEvent::Type::Open});
struct GameEvent {};

/// The one bus through which all parts of the game talk. The class of an event is its topic, and a
/// listener is an object with one of its methods. Listeners are called in the order in which they
/// were added; adding one again moves it to the end. Any thread may raise events; listeners are
/// called, added and removed on the main thread. Errors that escape a listener are logged, and the
/// others are still called.
class Events {
 public:
  /// The listener of a component or other counted object is removed when that ends.
  template <class T, class Object>
  static void AddListener(Object* object, void (Object::*method)(const T&),
                          bool allowRegisterDuplicates = false) {
    Add(typeid(T), Listener::Of(object, method), allowRegisterDuplicates);
  }
  /// For `OnActivated`: removes the listener when the component is hidden.
  template <class T, class Object>
  static void AddListenerWhileActive(Object* object, void (Object::*method)(const T&)) {
    Listener listener = Listener::Of(object, method);
    listener.isInTime = object->BindActive([](bool& isInTime) { isInTime = true; });
    Add(typeid(T), std::move(listener), false);
  }
  template <class T, class Object>
  static void RemoveListener(Object* object, void (Object::*method)(const T&)) {
    Remove(typeid(T), Listener::Of(object, method));
  }
  template <class T>
  static void AddListener(void (*function)(const T&)) {
    Add(typeid(T), Listener::Of(function), false);
  }
  template <class T>
  static void RemoveListener(void (*function)(const T&)) {
    Remove(typeid(T), Listener::Of(function));
  }

  template <class T>
  static void Raise(const T& event) {
    static_assert(std::is_base_of_v<GameEvent, T>);
    Deliver(typeid(T), &event);
  }

  /// Logs how many listeners each event has.
  static void PrintListeners();
  /// Called when an engine ends.
  static void Clear();

 private:
  struct Listener {
    const void* object = nullptr;
    std::array<char, 16> method{};
    bool isCounted = false;
    Ref<Counted> counted;
    std::function<void(bool&)> isInTime;
    std::function<void(const void*)> call;

    template <class T, class Object>
    static Listener Of(Object* object, void (Object::*method)(const T&)) {
      Listener listener = Named(object, method);
      listener.call = [object, method](const void* event) {
        (object->*method)(*static_cast<const T*>(event));
      };
      if constexpr (std::is_base_of_v<Counted, Object>) {
        listener.isCounted = true;
        listener.counted = object;
      }
      return listener;
    }
    template <class T>
    static Listener Of(void (*function)(const T&)) {
      Listener listener = Named(nullptr, function);
      listener.call = [function](const void* event) { function(*static_cast<const T*>(event)); };
      return listener;
    }
    template <class Method>
    static Listener Named(const void* object, Method method) {
      Listener listener;
      static_assert(sizeof(method) <= sizeof(listener.method));
      listener.object = object;
      std::memcpy(listener.method.data(), &method, sizeof(method));
      return listener;
    }

    bool IsSame(const Listener& other) const {
      return object == other.object && method == other.method;
    }
    bool IsWanted() const;
  };
  using Listeners = std::vector<Listener>;

  static Listeners* Find(std::type_index event);
  static void RemoveLast(Listeners& listeners, const Listener& listener);
  static void Add(std::type_index event, Listener listener, bool allowRegisterDuplicates);
  static void Remove(std::type_index event, const Listener& listener);
  static void Deliver(std::type_index event, const void* record);

  static inline std::map<std::type_index, Listeners> _delegates;
};
