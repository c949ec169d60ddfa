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

/// What a popup sells, and what it says.
struct Form {
  std::size_t bundles;
  std::vector<const char*> texts;
};
const std::map<std::string, Form> forms{
    {"IAPSalePopupController",
     {3, {"title_iap_{0}", "title_iap_{0}_completed", "msg_iap_{0}", "msg_iap_{0}_completed"}}},
    {"IAPSaleUnflippablePopupController", {2, {"title_iap_{0}"}}},
    {"IAPSaleDecorationPopupController",
     {1, {"title_iap_{0}", "msg_iap_{0}", "msg_iap_{0}_preview"}}},
};

const Form* FormOf(const std::string& popup) {
  const auto form = forms.find(ClassNameIn(popup));
  return form == forms.end() ? nullptr : &form->second;
}

/// The content build reads the rows too. It knows their popups, and the members that nobody reads.
const ContentRule saleThemes("SaleThemes", [](ContentCheck& check) {
  auto themes = Assets::Get<Value>("SaleThemes");
  if (!themes) return;
  std::set<std::string> templates;
  for (const auto& [type, row] : themes->Entries()) {
    const auto theme = ToRecord<SaleTheme>(row);
    for (const char* member : {"notice", "unlocked"}) {
      const std::string key = row[member].ToText();
      if (!key.empty() && !Class::Find(ClassNameIn(key)))
        check.Complain(row[member], Format("{0} begins with no class", key));
    }
    if (!row["length"].IsNone()) check.Read("length", row["length"]);
    const Form* form = row["starts"].IsNone() ? nullptr : FormOf(theme.popup);
    std::string missing;
    for (const char* pattern : form ? form->texts : std::vector<const char*>()) {
      const std::string text = Format(pattern, StringExtensions::ToLower(type));
      if (!check.Knows("text", text)) missing += (missing.empty() ? "" : ", ") + text;
    }
    if (!missing.empty()) check.Complain(row, "it needs the texts " + missing);
    for (const char* member : {"popup", "notice", "unlocked"}) {
      const std::string key = row[member].ToText();
      if (!key.empty() && !templates.insert(key).second)
        check.Complain(row[member], Format("another sale has {0}", key));
    }
    check.NoteRead(row);
  }
});
const ContentUse asManyBundles("remote/holiday_sales", [](const Value& sales) {
  auto themes = Assets::Get<Value>("SaleThemes");
  for (const Value& sale : sales.Items()) {
    const Value* row =
        themes ? themes->Entries().Find(StringExtensions::ToLower(sale["Type"].ToText())) : nullptr;
    const std::string popup = row ? (*row)["popup"].ToText() : "";
    const std::size_t offered = sale["AvailableBundles"].Items().size();
    const Form* form = FormOf(popup);
    if (form && offered && offered != form->bundles)
      ContentCheck::Running()->Complain(
          (*row)["offer"], Format("{0} sells {1} bundles, not {2}", popup, form->bundles, offered));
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
