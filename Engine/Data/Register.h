/*
 * Turns a class into facts that data can use: its simple name, a mask of its hooks, and functions
 * that make an object, list its fields and list its methods. A static object made by REGISTER
 * hands these facts to Class::Register during static initialisation. Those functions are not run
 * by the registration itself; each constructs a T when it is called.
 */
#pragma once

#include "Engine/Data/Class.h"
#include "Engine/Data/Types.h"

// REGISTER(RatePopupController) in a class's .cpp makes it known to data by its simple name.

/// Reaches the private hooks and methods of classes that list their fields.
struct ClassAccess {
  // Only declared, for use in decltype. A pointer to an inherited member has the type of the class
  // that declares it, so Owner is the class with the last override.
  template <class Owner, class... Args>
  static Owner OwnerOf(void (Owner::*)(Args...));

  /// Whether T has another hook than the empty one of `HookBase`.
#define HAS_HOOK(name)                                                             \
  [] {                                                                             \
    if constexpr (requires { OwnerOf(&T::name); })                                 \
      return !std::is_same_v<decltype(OwnerOf(&T::name))*, typename T::HookBase*>; \
    else                                                                           \
      return true;                                                                 \
  }()

  template <class T>
  static constexpr std::uint32_t HooksOf() {
    if constexpr (requires { typename T::HookBase; }) {
      // A class with its own Tick and LateTick and no other hook gets 2 + 4 = 6.
      return HAS_HOOK(FixedTick) * 1u | HAS_HOOK(Tick) * 2u | HAS_HOOK(LateTick) * 4u |
             HAS_HOOK(OnRectChanged) * 8u | HAS_HOOK(OnTouching) * 16u;
    } else {
      return 0;
    }
  }
#undef HAS_HOOK
};

/// Collects the methods that data may call.
class MethodLister {
 public:
  template <class T, class Result>
  void Method(std::string_view name, Result (T::*method)()) {
    Add(name, [method](Counted& object, const Value&) { (static_cast<T&>(object).*method)(); });
  }
  template <class T, class Result, class Argument>
  void Method(std::string_view name, Result (T::*method)(Argument)) {
    Add(name, [method](Counted& object, const Value& argument) {
      std::remove_cvref_t<Argument> value{};
      Reading reading;
      // With no argument given, the method gets a default value.
      if (!argument.IsNone())
        TypeOf<std::remove_cvref_t<Argument>>().Read(argument, &value, reading);
      (static_cast<T&>(object).*method)(value);
    });
  }
  std::vector<std::pair<std::string, Class::Method>> Take() { return std::move(_methods); }

 private:
  void Add(std::string_view name, Class::Method method) {
    _methods.emplace_back(name, std::move(method));
  }

  std::vector<std::pair<std::string, Class::Method>> _methods;
};

template <class T>
class ClassRegistration {
 public:
  explicit ClassRegistration(std::string_view name) {
    // Drops namespaces: in "Game::Shop" the last colon is at 5, so the name starts at 6. Without a
    // colon, npos + 1 wraps to 0 and keeps the whole.
    Class::Facts facts{.name = name.substr(name.rfind(':') + 1),
                       .type = typeid(T),
                       .hooks = ClassAccess::HooksOf<T>()};
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
      facts.make = []() -> Counted* { return new T; };
      facts.listFields = [] {
        auto fresh = std::make_unique<T>();
        // Offsets count from the Counted part, so Field::In must be given a Counted pointer for
        // these fields.
        FieldLister lister(static_cast<Counted*>(fresh.get()));
        fresh->VisitFields(lister);
        return lister.Table();
      };
      facts.listMethods = [] {
        MethodLister lister;
        std::make_unique<T>()->VisitMethods(lister);
        return lister.Take();
      };
    }
    Class::Register(facts);
  }
};

#define REGISTER(...) \
  static const ClassRegistration<__VA_ARGS__> JOIN(registration, __COUNTER__){#__VA_ARGS__};
