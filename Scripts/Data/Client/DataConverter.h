#pragma once

#include <stdexcept>

#include "Engine/Data/Records.h"

/// Turns replies of the back end into the game's records. Unlike a file, a reply replaces every
/// member that it names: null, or a value that cannot be converted, leaves it 0, false or empty.
/// Failed conversions are logged. For .cpp files only.
namespace DataConverter {

/// Fills the members that the reply names; the others keep their values. Throws if a map would
/// get a key twice.
template <Record T>
void FromDictionary(T& target, const Value& source);

/// Returns a new record, list or map. Members that the reply lacks keep their defaults.
template <class T>
T ToObject(const Value& source);

/// Logs what could not be converted.
class ValueReading : public Reading {
 public:
  ValueReading(const Value& source, const std::type_info& target)
      : _source(source), _target(target) {}
  void Report(std::string_view problem) override;

 private:
  const Value& _source;
  const std::type_info& _target;
};

/// Converts values to the types of members.
class Conversion {
 public:
  template <class T>
  static void Copy(const Value& source, T& target) {
    target = T();
    if constexpr (Record<T>) {
      FromDictionary(target, source);
    } else if (!source.IsNone()) {
      ValueReading reading(source, typeid(T));
      TypeOf<T>().Read(source, &target, reading);
    }
  }
  template <class T>
  static void Copy(const Value& source, std::optional<T>& target) {
    target.reset();
    if (!source.IsNone()) Copy(source, target.emplace());
  }
  template <class T>
  static void Copy(const Value& source, std::vector<T>& target) {
    target.clear();
    for (const Value& item : source.Items()) Copy(item, target.emplace_back());
  }
  template <class K, class V>
  static void Copy(const Value& source, std::map<K, V>& target) {
    CopyEntries(source, target);
  }
  template <class K, class V>
  static void Copy(const Value& source, std::unordered_map<K, V>& target) {
    CopyEntries(source, target);
  }

 private:
  template <class Map>
  static void CopyEntries(const Value& source, Map& target) {
    target.clear();
    for (const auto& [name, item] : source.Entries()) {
      typename Map::key_type key;
      Copy(Value(name), key);
      auto [entry, isNew] = target.try_emplace(std::move(key));
      if (!isNew) throw std::invalid_argument("A reply names the key " + name + " again");
      Copy(item, entry->second);
    }
  }
};

/// The conversions of a record's members, in the order of its fields.
class MemberConversions {
 public:
  using Copy = void (*)(const Value& source, void* member);

  template <class T>
  void operator()(std::string_view, T&) {
    _copies.push_back([](const Value& source, void* member) {
      Conversion::Copy(source, *static_cast<T*>(member));
    });
  }
  template <class T>
  void operator()(std::string_view name, const NamedField<T>& field) {
    operator()(name, field.member);
  }
  void operator()(std::string_view, const UnsavedField&) {}

  void Fill(const FieldTable& fields, void* record, const Value& source) const;

 private:
  std::vector<Copy> _copies;
};

template <Record T>
void FromDictionary(T& target, const Value& source) {
  static const MemberConversions conversions = [] {
    MemberConversions all;
    T().VisitFields(all);
    return all;
  }();
  conversions.Fill(FieldsOf<T>(), &target, source);
}

template <class T>
T ToObject(const Value& source) {
  T target;
  if constexpr (Record<T>)
    FromDictionary(target, source);
  else
    Conversion::Copy(source, target);
  return target;
}

}  // namespace DataConverter
