#pragma once

#include <cstddef>
#include <string_view>
#include <type_traits>
#include <utility>

#include "Engine/Core/Macros.h"

// Each class or record lists its fields once; scenes, templates, JSON, binary JSON, replies, remote
// settings and parameters of scripted actions are all filled from that list.
//
//   class RatePopupController : public PopupController {
//     FIELDS(PopupController, _message, _rateButton, Named(_url, "storeUrl"))
//     METHODS(OnRate)
//    public: ...
//
//   struct Reward { std::string item; int amount = 1; RECORD(item, amount) };
//
// A class is registered by its simple name in its .cpp: REGISTER(RatePopupController) of
// Engine/Data/Register.h.

/// A member of a field list that has another name in data, or other options.
template <class T>
struct NamedField {
  T& member;
  std::string_view name;
  std::string_view shortName =
      {};  ///< also read; written instead of `name` with `Writing::shortNames`
  std::string_view oldName = {};  ///< also read, never written
  bool always = false;            ///< written even if unchanged
  bool hidden = false;            ///< read only, never written
  std::string_view names = {};    ///< the kind of content that the member's text names, if any

  constexpr NamedField Short(std::string_view text) const {
    return Changed([&](auto& f) { f.shortName = text; });
  }
  constexpr NamedField Old(std::string_view text) const {
    return Changed([&](auto& f) { f.oldName = text; });
  }
  constexpr NamedField Always() const {
    return Changed([](auto& f) { f.always = true; });
  }
  constexpr NamedField ReadOnly() const {
    return Changed([](auto& f) { f.hidden = true; });
  }
  constexpr NamedField Naming(std::string_view kind) const {
    return Changed([&](auto& f) { f.names = kind; });
  }

 private:
  template <class Change>
  constexpr NamedField Changed(Change change) const {
    NamedField copy{member, name, shortName, oldName, always, hidden, names};
    change(copy);
    return copy;
  }

 public:
  /// `name`, or else the name inside the list's item: "_prize" in "ABundle(_prize)".
  constexpr std::string_view NameIn(std::string_view item) const {
    if (!name.empty()) return name;
    item.remove_prefix(item.find('(') + 1);
    return item.substr(0, item.find_first_of(",)"));
  }
};

template <class T>
constexpr NamedField<T> Named(T& member, std::string_view name) {
  return {member, name};
}

/// A member whose text names something in the content. A list names several; a map names them by
/// its texts, or else by its keys. The content check looks whether they exist (`ContentNames`).
/// Each kind has a short form: RECORD(wins, ABundle(prize))
template <class T>
constexpr NamedField<T> Naming(T& member, std::string_view kind) {
  return NamedField<T>{member, {}}.Naming(kind);
}

/// A member that is neither read nor written. It is listed all the same, because tests report
/// members that are missing from the list: RECORD(score, Unsaved(isShown))
struct UnsavedField {
  const void* member;
  std::size_t size;
};

template <class T>
constexpr UnsavedField Unsaved(const T& member) {
  return {&member, sizeof(T)};
}

struct ClassAccess;

#define VISIT_FIELD(item) visit(#item, item);
#define VISIT_METHOD(name) visit.Method(#name, &std::remove_reference_t<decltype(*this)>::name);

/// The fields of a class with a base. What follows in the class is private.
#define FIELDS(Base, ...)              \
 public:                               \
  using Super = Base;                  \
  template <class Visitor>             \
  void VisitFields(Visitor& visit) {   \
    Base::VisitFields(visit);          \
    FOR_EACH(VISIT_FIELD, __VA_ARGS__) \
  }                                    \
                                       \
 private:                              \
  friend struct ClassAccess;

/// Methods that controls, clips and graphs may call by name: without arguments, or with one text,
/// number or truth value. They may be tasks.
#define METHODS(...)                    \
 public:                                \
  template <class Visitor>              \
  void VisitMethods(Visitor& visit) {   \
    Super::VisitMethods(visit);         \
    FOR_EACH(VISIT_METHOD, __VA_ARGS__) \
  }                                     \
                                        \
 private:

/// The fields of a plain struct. Stands at its end.
#define RECORD(...)                    \
  template <class Visitor>             \
  void VisitFields(Visitor& visit) {   \
    FOR_EACH(VISIT_FIELD, __VA_ARGS__) \
  }

/// The fields that a struct adds to those of its base.
#define RECORD_OF(Base, ...)           \
  template <class Visitor>             \
  void VisitFields(Visitor& visit) {   \
    Base::VisitFields(visit);          \
    FOR_EACH(VISIT_FIELD, __VA_ARGS__) \
  }
