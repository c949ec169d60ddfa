#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "Engine/Core/Signal.h"
#include "Engine/Data/Value.h"
#include "Engine/Scene/SceneObject.h"

/// A method named in data: "RatePopupController.OnRate", or {"call": ..., "with": an argument}.
/// Controls, clips and graphs call through it.
class NamedCall {
 public:
  explicit NamedCall(const Value& notation);
  NamedCall(std::string_view method, Value argument);

  /// Why the call can never work: an unknown class or method. Empty if it can.
  std::string Problem() const;
  /// Calls the method on the nearest component of the class, searching outwards from `from`. The
  /// call's own argument wins over `given`.
  void operator()(const SceneObject& from, const Value& given = {}) const;

 private:
  std::string _class, _method;
  Value _argument;
};

/// Lets templates bind calls to a signal of a component: `"on": { "click": "Popup.OnRate" }`.
/// Described beside the class, in its .cpp:
///   static const NamedEvent click("click", &Button::Clicked);
class NamedEvent {
 public:
  using Listener = std::function<void(const Value& argument)>;

  template <class T, class... Args>
  NamedEvent(std::string_view name, Signal<Args...>& (T::*signal)()) {
    Register(name, typeid(T), [signal](Component& component, Listener listener) {
      (static_cast<T&>(component).*signal)().Add([listener](Args... args) {
        if constexpr (sizeof...(Args) == 1 && (std::is_constructible_v<Value, Args> && ...))
          listener(Value(args...));
        else
          listener({});
      });
    });
  }

  /// False when no component of the object has such an event.
  static bool Bind(const SceneObject& object, std::string_view event, const NamedCall& call);

 private:
  using Add = std::function<void(Component& component, Listener listener)>;
  static void Register(std::string_view name, const std::type_info& type, Add add);
};
