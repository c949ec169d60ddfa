/*
 * Moves whole records between objects and maps of values. ReadRecord puts the place into a reading
 * and hands the map to FieldTable::Read, which looks up the entry of each field and lets the
 * field's type set the member at its offset. FieldTable::Write goes the other way. Refused values
 * go to the proofreader if one exists and takes them, else to Report.
 */
#include "Engine/Data/Type.h"

#include <algorithm>
#include <cctype>

#include "Engine/Core/Log.h"
#include "Engine/Data/Proofreader.h"
#include "Engine/Data/Records.h"

Counted* Reading::FindObject(std::string_view, const std::type_info&) { return nullptr; }
void Reading::NoteAsset(const std::type_info& reference, const Value& key) {
  if (Proofreader* proofreader = Proofreader::Present()) proofreader->OnAsset(reference, key);
}
void Reading::Report(std::string_view problem) { Log::Warning(problem); }
void Reading::Refuse(const Value& value, std::string_view problem) {
  Proofreader* proofreader = Proofreader::Present();
  if (!proofreader || !proofreader->OnRefused(value, problem)) Report(problem);
}

namespace {

bool IsSameIgnoringCase(std::string_view a, std::string_view b) {
  // Takes unsigned chars because std::tolower is undefined for negative ones.
  return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](unsigned char x, unsigned char y) {
    return std::tolower(x) == std::tolower(y);
  });
}

template <class Same>
const Field* FindBy(std::span<const Field> fields, std::string_view name, Same same) {
  // Fields are tried in order, so if two share a name, the first one wins.
  for (const Field& field : fields) {
    for (std::string_view own : {field.name, field.shortName, field.oldName}) {
      if (!own.empty() && same(own, name)) return &field;
    }
  }
  return nullptr;
}

/// Prefers an exact name to one that differs in case, and the present name to the old one.
const Value* FindValue(const ValueMap& values, const Field& field) {
  const std::string_view names[] = {field.name, field.shortName, field.oldName};
  for (std::string_view name : names) {
    if (const Value* value = name.empty() ? nullptr : values.Find(name)) return value;
  }
  // Runs only after the exact search has failed for all names: for a field hitPoints with the
  // short name hp, an entry "hp" wins over "HITPOINTS".
  for (std::string_view own : names) {
    for (const auto& [name, value] : values) {
      if (!own.empty() && IsSameIgnoringCase(own, name)) return &value;
    }
  }
  return nullptr;
}

/// Begins each report with the place.
class PlacedReading : public Reading {
 public:
  explicit PlacedReading(std::string_view place) : _place(place) {}
  void Report(std::string_view problem) override {
    Log::Warning(_place + ": " + std::string(problem));
  }

 private:
  std::string _place;
};

}  // namespace

const Field* FieldTable::Find(std::string_view name) const {
  if (const Field* exact = FindBy(_fields, name, std::equal_to<>())) return exact;
  return FindBy(_fields, name, IsSameIgnoringCase);
}

void FieldTable::Read(const Value& from, void* object, Reading& reading) const {
  if (Proofreader* proofreader = Proofreader::Present()) proofreader->OnRecord(*this, from);
  // Goes by the fields, not the entries, so a member without an entry keeps its value.
  for (const Field& field : _fields) {
    if (const Value* value = FindValue(from.Entries(), field))
      field.type->Read(*value, field.In(object), reading);
  }
}

Value FieldTable::Write(const void* object, const void* fresh, const Writing& writing) const {
  ValueMap map;
  for (const Field& field : _fields) {
    if (field.readOnly) continue;
    // Without a fresh record to compare with, nothing counts as unchanged and the member is
    // written.
    if (writing.onlyChanged && !field.always && fresh &&
        field.type->IsSame(field.In(object), field.In(fresh)))
      continue;
    bool isShort = writing.shortNames && !field.shortName.empty();
    // A short key is found again on reading because FindValue tries all three names.
    map[isShort ? field.shortName : field.name] = field.type->Write(field.In(object), writing);
  }
  return map;
}

bool FieldTable::IsSame(const void* a, const void* b) const {
  return std::all_of(_fields.begin(), _fields.end(), [&](const Field& field) {
    return field.type->IsSame(field.In(a), field.In(b));
  });
}

void ReadRecord(const FieldTable& fields, const Value& from, void* into, std::string_view place) {
  PlacedReading reading(place);
  // Anything but a map is refused as a whole, and the record stays as it was.
  if (from.IsMap())
    fields.Read(from, into, reading);
  else
    reading.Refuse(from, "expected named members");
}
