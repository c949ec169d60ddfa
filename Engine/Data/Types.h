/*
 * Supplies one TypeFor object per C++ type, which turns a member into a value and back. For a
 * record, FieldsOf visits a fresh object with a FieldLister, which notes the offset and type of
 * each member, and keeps the resulting table. Reading goes from that table to the type of each
 * field, and on through TypeOf into nested records, lists, maps and optionals, until it reaches a
 * type that has no parts. Writing and comparing take the same path. A record whose table is used
 * also registers its layout.
 */
#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <type_traits>
#include <unordered_map>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Engine/Data/RecordLayout.h"
#include "Engine/Data/Type.h"
#include "Engine/Math/Curve.h"
#include "Engine/Math/Rect.h"
#include "Engine/Math/Rotation.h"

// The types of fields, and how a field list becomes a table. Only .cpp files include this, through
// Register.h and Records.h, so that field lists cost little to compile everywhere else.

/// The one description of a type. Specialise `TypeFor` for new kinds of values.
template <class T>
class TypeFor;
// One object per type, made on first use and kept, so that Field can hold its address. A type that
// no TypeFor specialisation matches fails to compile here, since the general template has no body.
template <class T>
const Type& TypeOf() {
  static const TypeFor<T> type;
  return type;
}

/// Makes the table of a record by visiting a fresh one.
class FieldLister {
 public:
  explicit FieldLister(const void* record) : _record(static_cast<const char*>(record)) {}

  // Takes only the address of the type, not its table, so a record may hold a list of its own kind
  // without endless recursion.
  template <class T>
  void operator()(std::string_view name, T& member) {
    Add({.name = name, .type = &TypeOf<T>()}, &member, sizeof(T));
  }
  // A hidden field becomes read-only: FieldTable::Read still sets it, but Write leaves it out.
  template <class T>
  void operator()(std::string_view item, const NamedField<T>& field) {
    Add({.name = field.NameIn(item),
         .shortName = field.shortName,
         .oldName = field.oldName,
         .type = &TypeOf<T>(),
         .always = field.always,
         .readOnly = field.hidden,
         .names = field.names},
        &field.member, sizeof(T));
  }
  // Enters the layout but not the table, so the member is neither read nor written, yet does not
  // look forgotten.
  void operator()(std::string_view name, const UnsavedField& field) {
    Note(name, field.member, field.size);
  }
  FieldTable Table() { return FieldTable(std::move(_fields)); }
  std::vector<RecordLayout::Member> Members() { return std::move(_members); }

 private:
  void Add(Field field, const void* member, std::size_t size) {
    field.offset = Note(field.name, member, size);
    _fields.push_back(field);
  }
  // The distance in bytes holds for other objects of the same type too: a member at 1016 in a
  // record at 1000 gives 16. The member must lie inside the record itself, not behind a pointer.
  std::ptrdiff_t Note(std::string_view name, const void* member, std::size_t size) {
    std::ptrdiff_t offset = static_cast<const char*>(member) - _record;
    _members.push_back({name, offset, size});
    return offset;
  }

  const char* _record;
  std::vector<Field> _fields;
  std::vector<RecordLayout::Member> _members;
};

template <class T>
concept Record =
    std::is_class_v<T> && requires(T& record, FieldLister& lister) { record.VisitFields(lister); };

// Serves as the sample for offsets and as the default that Writing::onlyChanged compares with, so
// nothing may change it.
template <Record T>
const T& FreshRecord() {
  static const T fresh;
  return fresh;
}

template <Record T>
RecordLayout LayoutOf() {
  FieldLister lister(&FreshRecord<T>());
  const_cast<T&>(FreshRecord<T>()).VisitFields(lister);
  // make builds in memory that the caller provides, at least size bytes and aligned for T; destroy
  // ends the object but frees nothing.
  return {.type = &typeid(T),
          .size = sizeof(T),
          .listed = lister.Members(),
          .make = [](void* place) { ::new (place) T; },
          .destroy = [](void* place) { static_cast<T*>(place)->~T(); }};
}
template <Record T>
inline const bool HasLayout = RecordLayout::Register(&LayoutOf<T>);

template <Record T>
const FieldTable& FieldsOf() {
  // Using the variable is what instantiates it, and its initialiser registers the layout. Without
  // this line, reading or writing a record would not add it to RecordLayout::All.
  static_cast<void>(HasLayout<T>);
  static const FieldTable table = [] {
    FieldLister lister(&FreshRecord<T>());
    const_cast<T&>(FreshRecord<T>()).VisitFields(lister);
    return lister.Table();
  }();
  return table;
}

/// Base of type descriptions, with typed operations in place of those on void pointers.
template <class T>
class TypedOperations : public Type {
 public:
  void Read(const Value& from, void* into, Reading& reading) const final {
    ReadInto(from, *static_cast<T*>(into), reading);
  }
  Value Write(const void* from, const Writing& writing) const final {
    return WriteFrom(*static_cast<const T*>(from), writing);
  }
  // Assigns, so into must already hold a T, not raw memory.
  void Copy(const void* from, void* into) const final {
    *static_cast<T*>(into) = *static_cast<const T*>(from);
  }

 protected:
  virtual void ReadInto(const Value& from, T& into, Reading& reading) const = 0;
  virtual Value WriteFrom(const T& from, const Writing& writing) const = 0;
};

/// Base of most type descriptions: values are the same if they are equal. Records, and types that
/// may hold them, compare part by part instead.
template <class T>
class TypedType : public TypedOperations<T> {
 public:
  // Compares exactly; a float that is NaN differs even from itself, and so counts as changed.
  bool IsSame(const void* a, const void* b) const final {
    return *static_cast<const T*>(a) == *static_cast<const T*>(b);
  }
};

template <Record T>
class TypeFor<T> : public TypedOperations<T> {
 public:
  const FieldTable* Fields() const override { return &FieldsOf<T>(); }
  bool IsSame(const void* a, const void* b) const override { return FieldsOf<T>().IsSame(a, b); }

 protected:
  void ReadInto(const Value& from, T& into, Reading& reading) const override {
    if (!from.IsMap()) return reading.Refuse(from, "expected named members");
    // Members that the map lacks keep their values, so a nested record is merged, not replaced.
    FieldsOf<T>().Read(from, &into, reading);
  }
  Value WriteFrom(const T& from, const Writing& writing) const override {
    return FieldsOf<T>().Write(&from, &FreshRecord<T>(), writing);
  }
};

/// A type that is described in Types.cpp.
#define PLAIN_TYPE(T)                                                           \
  extern template class TypedType<T>;                                           \
  template <>                                                                   \
  class TypeFor<T> : public TypedType<T> {                                      \
   public:                                                                      \
    std::size_t Channels() const override;                                      \
    float GetChannel(const void* value, std::size_t channel) const override;    \
    void SetChannel(void* value, std::size_t channel, float to) const override; \
    int FindChannel(std::string_view name) const override;                      \
                                                                                \
   protected:                                                                   \
    void ReadInto(const Value& from, T& into, Reading& reading) const override; \
    Value WriteFrom(const T& from, const Writing& writing) const override;      \
  };

PLAIN_TYPE(bool)
PLAIN_TYPE(std::int16_t)
PLAIN_TYPE(std::uint8_t)
PLAIN_TYPE(int)
PLAIN_TYPE(unsigned)
PLAIN_TYPE(long)
PLAIN_TYPE(long long)
PLAIN_TYPE(float)
PLAIN_TYPE(double)
PLAIN_TYPE(std::string)
PLAIN_TYPE(Value)
PLAIN_TYPE(Vector2)
PLAIN_TYPE(Vector3)
PLAIN_TYPE(Quaternion)  // as angles in degrees
PLAIN_TYPE(Rect)
PLAIN_TYPE(Insets)
PLAIN_TYPE(Color)
PLAIN_TYPE(Curve)
PLAIN_TYPE(Gradient)

/// An enumeration, by name or number; written by name.
template <class T>
  requires std::is_enum_v<T>
class TypeFor<T> : public TypedType<T> {
 protected:
  void ReadInto(const Value& from, T& into, Reading& reading) const override {
    if (from.IsNumber()) {
      into = static_cast<T>(from.ToLong());
      return;
    }
    // An enumeration without names can be read by number only; text for it is refused.
    if constexpr (NamedEnum<T>) {
      if (auto value = ParseEnum<T>(from.ToText())) {
        into = *value;
        return;
      }
    }
    reading.Refuse(from, "no such value: " + from.ToText());
  }
  Value WriteFrom(const T& from, const Writing&) const override {
    if constexpr (NamedEnum<T>) {
      if (std::string_view name = NamesOf(from).NameOf(static_cast<std::int64_t>(from));
          !name.empty())
        return name;
    }
    // A number that has no name, which ReadInto accepts, is written as a number again.
    return static_cast<int>(from);
  }
};

template <class T>
class TypeFor<Ref<T>> : public TypedType<Ref<T>> {
 protected:
  void ReadInto(const Value& from, Ref<T>& into, Reading& reading) const override {
    // None clears the reference. A path that finds nothing leaves the old one, and a found object
    // that is no T gives null.
    if (from.IsNone())
      into = nullptr;
    else if (Counted* found = reading.FindObject(from.ToText(), typeid(T)))
      into = dynamic_cast<T*>(found);
  }
  Value WriteFrom(const Ref<T>&, const Writing&) const override { return {}; }
};

/// An asset, by its key.
template <class T>
class Asset;
template <class T>
class TypeFor<Asset<T>> : public TypedType<Asset<T>> {
 protected:
  void ReadInto(const Value& from, Asset<T>& into, Reading& reading) const override {
    if (!from.IsText() && !from.IsNone())
      return reading.Refuse(from, "expected the key of an asset");
    into = Asset<T>(from.ToText());
    // Hands over the value instead of the key's text, because the value carries the origin that
    // tells where the key is written.
    if (into) reading.NoteAsset(typeid(Asset<T>), from);
  }
  Value WriteFrom(const Asset<T>& from, const Writing&) const override { return from.Key(); }
};

template <class T>
class TypeFor<std::optional<T>> : public TypedOperations<std::optional<T>> {
 public:
  bool IsSame(const void* a, const void* b) const override {
    auto &first = *static_cast<const std::optional<T>*>(a),
         &second = *static_cast<const std::optional<T>*>(b);
    return first && second ? TypeOf<T>().IsSame(&*first, &*second) : !first && !second;
  }

 protected:
  void ReadInto(const Value& from, std::optional<T>& into, Reading& reading) const override {
    if (from.IsNone()) return into.reset();
    // emplace drops the old value first, so members missing in the data get their defaults, not
    // their former values.
    TypeOf<T>().Read(from, &into.emplace(), reading);
  }
  Value WriteFrom(const std::optional<T>& from, const Writing& writing) const override {
    return from ? TypeOf<T>().Write(&*from, writing) : Value();
  }
};

template <class T>
class TypeFor<std::vector<T>> : public TypedOperations<std::vector<T>> {
 public:
  bool IsSame(const void* a, const void* b) const override {
    auto &first = *static_cast<const std::vector<T>*>(a),
         &second = *static_cast<const std::vector<T>*>(b);
    // The form with both ends also compares lengths, so lists of different length differ.
    return std::equal(first.begin(), first.end(), second.begin(), second.end(),
                      [](const T& x, const T& y) { return TypeOf<T>().IsSame(&x, &y); });
  }

 protected:
  void ReadInto(const Value& from, std::vector<T>& into, Reading& reading) const override {
    if (!from.IsList() && !from.IsNone()) return reading.Refuse(from, "expected a list");
    into.clear();
    for (const Value& item : from.Items()) {
      // A refused item still takes its place, which keeps later items at their index: [1, 300, 3]
      // read as std::uint8_t gives 1, 0, 3.
      T read{};
      TypeOf<T>().Read(item, &read, reading);
      into.push_back(std::move(read));
    }
  }
  Value WriteFrom(const std::vector<T>& from, const Writing& writing) const override {
    Value::List list;
    // Every item is written, even one equal to a fresh record, since its position matters; with
    // onlyChanged such a record may shrink to an empty map.
    for (const T& item : from) list.push_back(TypeOf<T>().Write(&item, writing));
    return list;
  }
};

/// Maps with text, number or enumeration keys.
template <class Map>
class MapType : public TypedOperations<Map> {
  using Key = typename Map::key_type;
  using Item = typename Map::mapped_type;

 public:
  bool IsSame(const void* a, const void* b) const override {
    auto &first = *static_cast<const Map*>(a), &second = *static_cast<const Map*>(b);
    // Equal sizes and unique keys make one direction enough: if each entry of first has its match,
    // second has none left over.
    return first.size() == second.size() && std::ranges::all_of(first, [&](const auto& entry) {
             auto other = second.find(entry.first);
             return other != second.end() && TypeOf<Item>().IsSame(&entry.second, &other->second);
           });
  }

 protected:
  void ReadInto(const Value& from, Map& into, Reading& reading) const override {
    if (!from.IsMap() && !from.IsNone()) return reading.Refuse(from, "expected named members");
    into.clear();
    for (const auto& [name, item] : from.Entries()) {
      Key key{};
      // Keys are text in data but are read by the type of Key, so an enumeration key is found by
      // its name. The origin of a map's item is the place of its key, so a refused key is reported
      // there.
      TypeOf<Key>().Read(Value(name).WrittenAt(item.Origin()), &key, reading);
      TypeOf<Item>().Read(item, &into[key], reading);
    }
  }
  Value WriteFrom(const Map& from, const Writing& writing) const override {
    ValueMap map;
    for (const auto& [key, item] : from) {
      // ToText turns a key of another type into a name: the number 12 becomes "12".
      map[TypeOf<Key>().Write(&key, writing).ToText()] = TypeOf<Item>().Write(&item, writing);
    }
    return map;
  }
};
// Matches only maps with the default order and allocator; one with another comparator needs its
// own TypeFor.
template <class K, class V>
class TypeFor<std::map<K, V>> : public MapType<std::map<K, V>> {};
template <class K, class V>
class TypeFor<std::unordered_map<K, V>> : public MapType<std::unordered_map<K, V>> {};
