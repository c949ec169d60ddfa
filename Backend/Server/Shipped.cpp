#include "Backend/Server/Shipped.h"

#include <map>
#include <set>
#include <stdexcept>
#include <utility>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/ContentSources.h"
#include "Engine/Core/Format.h"

namespace Shipped {

Value Read(std::string_view folder, std::string_view key) {
  auto file = ContentFiles::Read(folder, key);
  return file ? Extended(folder, file->ParseJson()) : Value(ValueMap());
}

const Value& Keep(std::string_view folder, std::string_view key) {
  static std::map<std::string, std::pair<Value, ContentSources>> kept;
  auto& [value, sources] = kept[Format("{0}/{1}", folder, key)];
  if (sources.HaveChanged()) sources = ContentSources::Of([&] { value = Read(folder, key); });
  return value;
}

Value Extended(std::string_view folder, Value description) {
  std::set<std::string> seen;
  while (const Value* extends = std::as_const(description).Entries().Find("extends")) {
    std::string key = extends->ToText();
    if (!seen.insert(key).second) throw std::runtime_error(key + " extends itself");
    auto file = ContentFiles::Read(folder, key);
    Value base = file ? file->ParseJson() : Value();
    if (!base.IsMap()) {
      ContentCheck* check = ContentCheck::Running();
      throw std::runtime_error(Format("Content/{0} has no readable {1}{2}", folder, key,
                                      check ? check->Hint(folder, key) : ""));
    }
    description.Entries().Remove("extends");
    LayOver(base, description);
    description = std::move(base);
  }
  return description;
}

void LayOver(Value& base, const Value& addition) {
  if (base.IsMap() && addition.IsMap()) {
    if (ContentCheck* check = ContentCheck::Running()) check->NoteExtension(base, addition);
    for (const auto& [key, value] : addition.Entries()) LayOver(base[key], value);
    if (addition.Origin() && !ContentCheck::IsMade(addition)) base.WrittenAt(addition.Origin());
  } else if (base.IsList() && addition.IsList()) {
    for (const Value& item : addition.Items()) base.Items().push_back(item);
  } else {
    base = addition;
  }
}

}  // namespace Shipped
