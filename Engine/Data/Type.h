#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "Engine/Data/Value.h"

class Counted;

/// Helps to read values into fields: finds the objects that they name, and takes reports.
class Reading {
 public:
  virtual ~Reading() = default;
  /// Finds the object of class `wanted` that has this path. If there is none, reports it and
  /// returns null.
  virtual Counted* FindObject(std::string_view path, const std::type_info& wanted);
  /// Called for each asset that is named in data. `reference` is the type of the `Asset<...>`.
  virtual void NoteAsset(const std::type_info& reference, const Value& key);
  /// Logs one line, with the file and the place in it if they are known.
  virtual void Report(std::string_view problem);
  /// Reports what is wrong with a value, to a proofreader if there is one.
  void Refuse(const Value& value, std::string_view problem);
};

struct Writing {
  bool shortNames = false;
  bool onlyChanged = false;  ///< leaves out members that equal those of a fresh record
};

/// How values of one C++ type are read, written, compared and moved along curves.
class Type {
 public:
  virtual ~Type() = default;
  /// If `from` cannot be read, reports it and leaves `into` unchanged.
  virtual void Read(const Value& from, void* into, Reading& reading) const = 0;
  virtual Value Write(const void* from, const Writing& writing) const = 0;
  virtual bool IsSame(const void* a, const void* b) const = 0;
  virtual void Copy(const void* from, void* into) const = 0;

  /// How many numbers a clip or tween can move: 1 for a float, 2 for a Vector2, 4 for a Color, 0
  /// for texts.
  virtual std::size_t Channels() const { return 0; }
  virtual float GetChannel(const void*, std::size_t) const { return 0; }
  virtual void SetChannel(void*, std::size_t, float) const {}
  /// The channel called "x", "a" or "width"; -1 if there is none.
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
  std::string_view names = {};  ///< the kind of content that its text names

  void* In(void* object) const { return static_cast<char*>(object) + offset; }
  const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
};

/// The members of one record or class, its bases' first.
class FieldTable {
 public:
  explicit FieldTable(std::vector<Field> fields = {}) : _fields(std::move(fields)) {}

  /// Finds a member by name, short name or old name: exactly, then ignoring case.
  const Field* Find(std::string_view name) const;
  std::span<const Field> All() const { return _fields; }

  /// Sets the members that `from` has, and ignores entries that match no member.
  void Read(const Value& from, void* object, Reading& reading) const;
  /// `fresh` is a new record to compare with for `Writing::onlyChanged`; may be null.
  Value Write(const void* object, const void* fresh, const Writing& writing) const;
  bool IsSame(const void* a, const void* b) const;

 private:
  std::vector<Field> _fields;
};
