#include "Engine/Data/Class.h"

#include <map>
#include <stdexcept>
#include <unordered_map>

#include <cxxabi.h>

#include "Engine/Core/Log.h"

namespace {

struct Registry {
  std::map<std::string_view, const Class*> byName;
  /// Keyed by address, because classes of one name in the unnamed namespaces of two files count as
  /// equal.
  std::unordered_map<const std::type_info*, std::unique_ptr<Class>> byType;
};

Registry& Classes() {
  static Registry registry;  // made by the first registration, before main
  return registry;
}

/// Searches the base classes that the compiler records for every class with virtual functions.
const Class* FindBase(const std::type_info& type) {
  std::vector<const std::type_info*> bases;
  if (auto* derived = dynamic_cast<const abi::__si_class_type_info*>(&type)) {
    bases = {derived->__base_type};
  } else if (auto* mixed = dynamic_cast<const abi::__vmi_class_type_info*>(&type)) {
    for (unsigned i = 0; i < mixed->__base_count; ++i)
      bases.push_back(mixed->__base_info[i].__base_type);
  }
  for (const std::type_info* base : bases) {
    const Class* found = Class::Find(*base);
    if (!found) found = FindBase(*base);
    if (found) return found;
  }
  return nullptr;
}

}  // namespace

void Class::Register(const Facts& facts) {
  auto& [byName, byType] = Classes();
  auto& entry = byType[&facts.type];
  if (!entry) entry = std::make_unique<Class>(facts);
  if (!byName.emplace(facts.name, entry.get()).second) {
    Log::Error("Two classes are registered as " + std::string(facts.name));
  }
}

const Class* Class::Find(std::string_view name) {
  auto found = Classes().byName.find(name);
  return found == Classes().byName.end() ? nullptr : found->second;
}

const Class* Class::Find(const std::type_info& type) {
  auto found = Classes().byType.find(&type);
  return found == Classes().byType.end() ? nullptr : found->second.get();
}

const Class& Class::Of(const Counted& object) { return Require(typeid(object)); }

const Class& Class::Require(const std::type_info& type) {
  if (const Class* found = Find(type)) return *found;
  throw std::logic_error("The class " + ReadableName(type.name()) +
                         " is not registered: add REGISTER to its .cpp");
}

std::vector<const Class*> Class::All() {
  std::vector<const Class*> all;
  for (const auto& [name, entry] : Classes().byName) all.push_back(entry);
  return all;
}

const Class* Class::Base() const {
  std::call_once(_baseFound, [this] { _base = FindBase(_facts.type); });
  return _base;
}

bool Class::Is(const Class& other) const {
  for (const Class* at = this; at; at = at->Base()) {
    if (at == &other) return true;
  }
  return false;
}

const Field* Class::FindField(std::string_view name) const {
  const Field* field = Fields().Find(name);
  return field ? field : Fields().Find("_" + std::string(name));
}

void Class::Fill(Counted& object, const Value& fields, Reading& reading) const {
  for (const auto& [name, value] : fields.Entries()) {
    if (const Field* field = FindField(name))
      field->type->Read(value, field->In(&object), reading);
    else
      reading.Refuse(value, std::string(Name()) + " has no field " + name);
  }
}

const FieldTable& Class::Fields() const {
  std::call_once(_fieldsListed, [this] {
    if (_facts.listFields) _fields = _facts.listFields();
  });
  return _fields;
}

const Class::Method* Class::FindMethod(std::string_view name) const {
  std::call_once(_methodsListed, [this] {
    if (_facts.listMethods) _methods = _facts.listMethods();
  });
  for (const auto& [own, method] : _methods) {
    if (own == name) return &method;
  }
  return nullptr;
}
