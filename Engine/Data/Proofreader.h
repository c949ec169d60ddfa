#pragma once

#include <string_view>
#include <typeinfo>

class FieldTable;
class Value;

/// Learns how readers use the data that they are given. Exists only while the content is checked
/// (`Engine/Content/ContentCheck.h`), on the main thread.
class Proofreader {
 public:
  static Proofreader* Present();

  /// Called when code reads this member of a map by its name.
  virtual void OnMember(const Value& member) = 0;
  /// Called when a record is filled from the map `from`.
  virtual void OnRecord(const FieldTable& fields, const Value& from) = 0;
  /// False if it is not known where the value is written. The caller then reports the problem.
  virtual bool OnRefused(const Value& value, std::string_view problem) = 0;
  /// `reference` is the type of the `Asset<...>`.
  virtual void OnAsset(const std::type_info& reference, const Value& key) = 0;
  /// The value that `text` was written from, which still has its origins. Null for any other text.
  virtual const Value* Recall(std::string_view text) const = 0;

 protected:
  Proofreader();
  virtual ~Proofreader();
  Proofreader(const Proofreader&) = delete;
};
