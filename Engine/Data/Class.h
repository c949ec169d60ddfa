#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Type.h"

/// A class that data can name: its bases, fields and methods, and how to make one. Registered in
/// the class's .cpp.
class Class {
 public:
  using Method = std::function<void(Counted& object, const Value& argument)>;
  struct Facts {
    std::string_view name;
    const std::type_info& type;
    Counted* (*make)() = nullptr;
    FieldTable (*listFields)() = nullptr;
    std::vector<std::pair<std::string, Method>> (*listMethods)() = nullptr;
    std::uint32_t hooks = 0;  ///< which of the frame's hooks it has, see Component
  };
  explicit Class(const Facts& facts) : _facts(facts) {}

  std::string_view Name() const { return _facts.name; }
  std::uint32_t Hooks() const { return _facts.hooks; }
  /// The nearest registered base class, past templates and unregistered ones; or null.
  const Class* Base() const;
  bool Is(const Class& other) const;
  bool IsAbstract() const { return !_facts.make; }

  /// A new object without an owner; null for an abstract class.
  Counted* New() const { return _facts.make ? _facts.make() : nullptr; }
  const FieldTable& Fields() const;
  /// Finds a field by its name in data, with or without the leading underscore. Null if there is
  /// none.
  const Field* FindField(std::string_view name) const;
  /// Sets the fields that `fields` names, and reports names that the class lacks.
  void Fill(Counted& object, const Value& fields, Reading& reading) const;
  const Method* FindMethod(std::string_view name) const;

  /// Finds a class by its simple name. Null if there is none.
  static const Class* Find(std::string_view name);
  static const Class* Find(const std::type_info& type);
  /// The object's most derived class. Throws if it is not registered.
  static const Class& Of(const Counted& object);
  /// Throws if the class is not registered.
  template <class T>
  static const Class& Of() {
    static const Class& found = Require(typeid(T));
    return found;
  }
  static std::vector<const Class*> All();

  static void Register(const Facts& facts);

 private:
  static const Class& Require(const std::type_info& type);

  Facts _facts;
  // Filled when first needed, maybe by a template that is read in the background.
  mutable std::once_flag _baseFound, _fieldsListed, _methodsListed;
  mutable const Class* _base = nullptr;
  mutable FieldTable _fields;
  mutable std::vector<std::pair<std::string, Method>> _methods;
};
