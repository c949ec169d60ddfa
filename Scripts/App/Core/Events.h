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

/// The one bus through which all parts of the game talk. The class of an event is its topic. A
/// listener is a pair of an object and one of its methods; they hear events in the order in which
/// they registered, and one that registers again moves to the end. Everybody hears an event on the
/// main thread, whoever raised it; one listener that fails is logged and the others still hear it.
/// Listeners come and go on the main thread only.
class Events {
 public:
  /// The listener of a component, or of another counted object, ends with its life at the latest.
  template <class T, class Object>
  static void AddListener(Object* object, void (Object::*method)(const T&),
                          bool allowRegisterDuplicates = false) {
    Add(typeid(T), Listener::Of(object, method), allowRegisterDuplicates);
  }
  /// Ends by itself when the component is next hidden; for `OnActivated`.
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

  /// Writes to the log how many listeners each event has.
  static void PrintListeners();
  /// Forgets all listeners; done whenever an engine ends.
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
