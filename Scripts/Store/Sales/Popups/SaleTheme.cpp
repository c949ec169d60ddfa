#include "Scripts/Store/Sales/Popups/SaleTheme.h"

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Class.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Content/ContentManager.h"

namespace {

std::string ClassNameIn(const std::string& templateKey) {
  return templateKey.substr(0, templateKey.find('_'));
}

/// The content build reads the rows too. It knows their popups, and the members that nobody reads.
const ContentRule saleThemes("SaleThemes", [](ContentCheck& check) {
  auto themes = Assets::Get<Value>("SaleThemes");
  if (!themes) return;
  for (const auto& [type, row] : themes->Entries()) {
    const auto theme = ToRecord<SaleTheme>(row);
    for (const char* member : {"notice", "unlocked"}) {
      const std::string key = row[member].ToText();
      if (!key.empty() && !Class::Find(ClassNameIn(key)))
        check.Complain(row[member], Format("{0} begins with no class", key));
    }
    if (!row["length"].IsNone()) check.Read("length", row["length"]);
    const std::string title = "title_iap_" + StringExtensions::ToLower(type);
    if (!check.Knows("text", title))
      check.Complain(row, Format("there is no text {0}, which heads the sale", title));
    check.NoteRead(row);
  }
});
const ContentNames saleTypes("sale", [] {
  std::set<std::string> types;
  if (auto themes = Assets::Get<Value>("SaleThemes")) {
    for (const auto& [type, row] : themes->Entries()) types.insert(type);
  }
  return types;
});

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
