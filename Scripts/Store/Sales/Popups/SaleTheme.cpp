#include "Scripts/Store/Sales/Popups/SaleTheme.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Class.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Content/ContentManager.h"

namespace {

std::string ClassNameIn(const std::string& templateKey) {
  return templateKey.substr(0, templateKey.find('_'));
}

}  // namespace

std::optional<SaleTheme> SaleTheme::Find(const std::string& type) {
  auto themes = Assets::Get<Value>("SaleThemes");
  const Value* row = themes ? themes->Entries().Find(StringExtensions::ToLower(type)) : nullptr;
  if (!row) return std::nullopt;
  return ToRecord<SaleTheme>(*row, "SaleThemes");
}

const Class* SaleTheme::ClassOf(const std::string& templateKey) {
  if (!ContentManager::ContainsAddressableId(templateKey)) return nullptr;
  return Class::Find(ClassNameIn(templateKey));
}
