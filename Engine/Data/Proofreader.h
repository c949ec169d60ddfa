#pragma once

#include <string_view>
#include <typeinfo>

class FieldTable;
class Value;

/// Hears what readers make of the data that they are given. There is one only while somebody checks
/// the content (`Engine/Content/ContentCheck.h`), on the main thread; nobody else pays for it.
class Proofreader {
 public:
  static Proofreader* Present();

  /// Somebody has asked a map for this member by its name.
  virtual void OnMember(const Value& member) = 0;
  /// A record is filled from the members of this map.
  virtual void OnRecord(const FieldTable& fields, const Value& from) = 0;
  /// False when he does not know where the value is written, and somebody else has to tell.
  virtual bool OnRefused(const Value& value, std::string_view problem) = 0;
  /// `reference` is the type of the `Asset<...>`.
  virtual void OnAsset(const std::type_info& reference, const Value& key) = 0;
  /// The value of which a text was made, so that it keeps its origin when that is read again. Null
  /// for any other text.
  virtual const Value* Recall(std::string_view text) const = 0;

 protected:
  Proofreader();
  virtual ~Proofreader();
  Proofreader(const Proofreader&) = delete;
};
