#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Engine/Data/Value.h"

class Counted;

/// What reading a value into a field may need to know and report.
class Reading {
 public:
  virtual ~Reading() = default;
  /// Something that data name by a path, of the wanted class; null when there is none, after a
  /// report.
  virtual Counted* FindObject(std::string_view path, const std::type_info& wanted);
  /// Told of each asset that data name; `reference` is the type of the `Asset<...>`.
  virtual void NoteAsset(const std::type_info& reference, const Value& key);
  /// One log line with the file and the place in it.
  virtual void Report(std::string_view problem);
  /// Reports what is wrong with a value, to a proofreader if there is one.
  void Refuse(const Value& value, std::string_view problem);
};

/// How a record is written.
struct Writing {
  bool shortNames = false;
  bool onlyChanged = false;  ///< leaves out members that equal those of a fresh record
};

/// How values of one C++ type are read, written, compared and moved along curves.
class Type {
 public:
  virtual ~Type() = default;
  /// Leaves `into` as it is and reports when `from` cannot be read.
  virtual void Read(const Value& from, void* into, Reading& reading) const = 0;
  virtual Value Write(const void* from, const Writing& writing) const = 0;
  virtual bool IsSame(const void* a, const void* b) const = 0;
  virtual void Copy(const void* from, void* into) const = 0;

  /// The numbers that a clip or tween can move: one of a float, two of a Vector2, four of a Color;
  /// 0 for texts.
  virtual std::size_t Channels() const { return 0; }
  virtual float GetChannel(const void*, std::size_t) const { return 0; }
  virtual void SetChannel(void*, std::size_t, float) const {}
  /// The channel that a letter names ("x", "a", "width"); -1 for none.
  virtual int FindChannel(std::string_view) const { return -1; }
  /// The fields of a record; none for other types.
  virtual const class FieldTable* Fields() const { return nullptr; }
};

/// One member of a record or class.
struct Field {
  std::string_view name, shortName, oldName;
  const Type* type = nullptr;
  std::ptrdiff_t offset = 0;
  bool always = false;
  bool readOnly = false;
  std::string_view names = {};  ///< the kind of thing that its text names

  void* In(void* object) const { return static_cast<char*>(object) + offset; }
  const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
};

/// The members of one record or class, its bases' first.
class FieldTable {
 public:
  explicit FieldTable(std::vector<Field> fields = {}) : _fields(std::move(fields)) {}

  /// By name, short or old name: exactly, then ignoring case.
  const Field* Find(std::string_view name) const;
  std::span<const Field> All() const { return _fields; }

  /// Fills the members that `from` has; ignores what no member matches.
  void Read(const Value& from, void* object, Reading& reading) const;
  /// `fresh` is a new record, to leave out what has not changed; may be null.
  Value Write(const void* object, const void* fresh, const Writing& writing) const;
  bool IsSame(const void* a, const void* b) const;

 private:
  std::vector<Field> _fields;
};
