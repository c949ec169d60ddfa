// Finds what players would miss in a timed sale. The content build checks the rest of its theme:
// the popup's class, and the members that the game does not read.

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"

namespace {

struct PopupFamily {
  std::size_t bundles;
  std::vector<std::string_view> texts;
};

const std::map<std::string, PopupFamily, std::less<>> Families{
    {"IAPSalePopupController",
     {3, {"title_iap_{0}", "msg_iap_{0}", "title_iap_{0}_completed", "msg_iap_{0}_completed"}}},
    {"IAPSaleUnflippablePopupController", {2, {"title_iap_{0}"}}},
    {"IAPSaleDecorationPopupController",
     {1, {"title_iap_{0}", "msg_iap_{0}", "msg_iap_{0}_preview"}}},
};

/// The members that name templates, with the class of each. Empty for "popup": its class is one of
/// `Families`.
constexpr std::pair<std::string_view, std::string_view> Templates[] = {
    {"popup", ""},
    {"notice", "IAPSaleNotice"},
    {"unlocked", "IAPSaleUnlockedPopupController"},
};

/// A template is named after its class: "IAPSaleNotice_Donut".
std::string ClassIn(const Value& templateKey) {
  const std::string key = templateKey.ToText();
  return key.substr(0, key.find('_'));
}

const PopupFamily* FamilyOf(const Value& theme) {
  const auto family = Families.find(ClassIn(theme["popup"]));
  return family == Families.end() ? nullptr : &family->second;
}

/// Only for themes with a start. The others are there for their templates alone.
void CheckSale(ContentCheck& check, const std::string& type, const Value& theme) {
  if (type != StringExtensions::ToLower(type))
    return check.Complain(theme, Format("{0} has capital letters, so this sale never comes", type));
  const PopupFamily* family = FamilyOf(theme);
  if (!family) return;
  std::string missing;
  for (std::string_view pattern : family->texts) {
    const std::string text = Format(pattern, type);
    if (!check.Knows("text", text)) missing += (missing.empty() ? "" : ", ") + text;
  }
  if (!missing.empty()) check.Complain(theme, "it needs the texts " + missing);
}

const ContentRule saleThemes("SaleThemes", [](ContentCheck& check) {
  auto themes = Assets::Get<Value>("SaleThemes");
  if (!themes) return;
  std::set<std::string> templates;
  for (const auto& [type, theme] : themes->Entries()) {
    for (const auto& [member, begins] : Templates) {
      const Value& key = theme[member];
      if (key.IsNone()) continue;
      if (!begins.empty() && ClassIn(key) != begins)
        check.Complain(key, Format("{0} does not begin with {1}", key.ToText(), begins));
      if (!templates.insert(key.ToText()).second)
        check.Complain(key, Format("another sale has {0}, and each needs its own", key.ToText()));
    }
    for (const char* scene : {"reward", "preview"}) check.Expect("template", theme[scene]);
    if (!theme["length"].IsNone()) check.Read("length", theme["length"]);
    if (!theme["starts"].IsNone()) CheckSale(check, type, theme);
    check.NoteRead(theme);
  }
});

const ContentUse soldBundles("remote/holiday_sales", [](const Value& sales) {
  auto themes = Assets::Get<Value>("SaleThemes");
  for (const Value& sale : sales.Items()) {
    const std::string type = StringExtensions::ToLower(sale["Type"].ToText());
    const Value theme = themes ? (*themes)[type] : Value();
    const PopupFamily* family = FamilyOf(theme);
    const std::size_t offered = sale["AvailableBundles"].Items().size();
    if (family && offered && offered != family->bundles)
      ContentCheck::Running()->Complain(
          theme["offer"], Format("its popup sells {0} bundles, not {1}", family->bundles, offered));
  }
});

const ContentNames saleTypes("sale", [] {
  std::set<std::string> types;
  if (auto themes = Assets::Get<Value>("SaleThemes")) {
    for (const auto& [type, theme] : themes->Entries()) types.insert(type);
  }
  return types;
});

}  // namespace
